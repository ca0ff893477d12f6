/*
 * Gives the repo a loader that reads a continent's JSON file from its relative path.
 */
#include "Data/Tables/Village/Continents.h"

#include "Data/Files/FileUtils.h"

namespace Nimb::Data {

ContinentRepo MakeContinentRepo(const PathTranslator& pathTranslator) {
    return ContinentRepo([&pathTranslator](const std::string& relativePath) {
        return FileUtils::LoadJson<std::shared_ptr<ContinentInfo>>(pathTranslator, relativePath);
    });
}

}
