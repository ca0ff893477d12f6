#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Base/Records/StructureFiles.h"
#include "Data/Files/PathTranslator.h"
#include "Data/Structures/Fwd.h"
#include "Engine/Core/Object.h"

namespace Nimb::Data {

// Reads where the mannequins of a building stand, in the order of the file. What is missing is logged, and none stand
// there.
class MannequinTemplateLoader {
public:
    using Mannequins = std::vector<MannequinNodeSerde>;
    explicit MannequinTemplateLoader(const PathTranslator& pathTranslator) : _pathTranslator(pathTranslator) {}

    Mannequins Load(std::string_view filePathWithoutExt) const;
    Mannequins LoadBuildingTemplate(std::string_view filename) const;

private:
    const PathTranslator& _pathTranslator;
};

// Reads each file once. Files of one name count as one, whatever folder they are in.
class MannequinTemplateRepo : public Object {
public:
    using Mannequins = MannequinTemplateLoader::Mannequins;
    explicit MannequinTemplateRepo(const PathTranslator& pathTranslator) : _mannequinTemplateLoader(pathTranslator) {}

    const Mannequins& Load(std::string_view resourcePath, const std::string& filename);
    const Mannequins& LoadMannequinTemplate(const std::string& filename);

private:
    MannequinTemplateLoader _mannequinTemplateLoader;
    Dictionary<std::string, Mannequins> _dict;
};

}
