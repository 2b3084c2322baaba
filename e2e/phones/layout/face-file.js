/** A face's file, by which its letters can be measured. */
module.exports = {process: (_, file) => ({code: `module.exports = ${JSON.stringify(file)}`})};
