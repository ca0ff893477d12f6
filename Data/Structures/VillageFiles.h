#pragma once

#include <string>
#include <string_view>

#include "Base/Records/NPCVillageFiles.h"
#include "Base/Records/VillageLayout.h"
#include "Data/Files/PathTranslator.h"
#include "Data/Structures/Fwd.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"

// Villages as they were drawn by hand. All of these throw a FileNotFoundException for what is missing.
namespace Nimb::Data {

class VillageLayoutLoader {
public:
    explicit VillageLayoutLoader(const PathTranslator& pathTranslator) : _pathTranslator(pathTranslator) {}

    VillageLayoutSerde Load(const VillageLayoutName& layoutName) const;
    static std::string GetPath(const VillageLayoutName& layoutName);

private:
    const PathTranslator& _pathTranslator;
};

// Reads each layout once. They stay where they are until the repository is disposed.
class VillageLayoutRepo : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    explicit VillageLayoutRepo(const VillageLayoutLoader& layoutLoader) : _layoutLoader(layoutLoader) {}

    const VillageLayout& operator[](const VillageLayoutName& layoutName);
    void Dispose() override { _cache = {}; }

private:
    const VillageLayoutLoader& _layoutLoader;
    Dictionary<VillageLayoutName, VillageLayout> _cache;
};

class NPCVillageLoader {
public:
    explicit NPCVillageLoader(const PathTranslator& pathTranslator) : _pathTranslator(pathTranslator) {}

    NPCVillageDataSerde Load(std::string_view npcVillageFileName) const;
    static std::string GetPath(std::string_view npcVillageFileName);

private:
    const PathTranslator& _pathTranslator;
};

}
