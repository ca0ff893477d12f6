#pragma once

#include <string>
#include <string_view>

#include "Base/Records/StructureModel.h"
#include "Data/Files/PathTranslator.h"
#include "Data/Structures/Fwd.h"
#include "Engine/Core/Object.h"

namespace Nimb::Data {

// Reads the blocks of buildings. What is missing is logged and stands there as an error block.
class StructureLoader {
public:
    explicit StructureLoader(const PathTranslator& pathTranslator) : _pathTranslator(pathTranslator) {}

    StructureModel Load(std::string_view filePathWithoutExt) const;
    StructureModel LoadBuildingTemplate(std::string_view filename) const;

private:
    const PathTranslator& _pathTranslator;
};

// Reads each file once. Files of one name count as one, whatever folder they are in.
class StructureRepo : public Object {
public:
    explicit StructureRepo(const PathTranslator& pathTranslator) : _structureLoader(pathTranslator) {}

    const StructureModel& Load(std::string_view resourcePath, const std::string& filename);
    const StructureModel& LoadBuildingTemplate(const std::string& filename);
    // Throws a NotSupportedException: there are none.
    const StructureModel& LoadBlockPackage(const std::string& filename);

private:
    StructureLoader _structureLoader;
    Dictionary<std::string, StructureModel> _dict;
};

}
