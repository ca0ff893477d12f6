#include "Framework/Assets/BuildingLevelKeySource.h"

#include <fmt/format.h>

#include <map>
#include <typeindex>

#include "Data/Tables/Buildings/BuildingTable.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Records/Kinds.h"
#include "Framework/Assets/ItemIcons.h"
#include "Framework/Pipeline/Sources/SourceBuilder.h"

namespace Nimb::Framework {

namespace {

template <class T>
void Push(IPipeEntrance<>& entrance, const T& value) {
    EntranceFor<T>(entrance).ProcessInput(value);
}

}

BuildingLevelKeySource::Tell BuildingLevelKeySource::FindPlug(const PlugDef& plugDef) {
    using Self = BuildingLevelKeySource;
    static const std::map<std::type_index, Tell> plugs{
        {typeid(BuildingLevelKeyPlugDef), &Self::TellKey},
        {typeid(BuildingNamePlugDef), &Self::TellName},
        {typeid(BuildingDescPlugDef), &Self::TellDesc},
        {typeid(BuildingSizePlugDef), &Self::TellSize},
        {typeid(BuildingThumbnailPlugDef), &Self::TellThumbnail},
        {typeid(BuildingLevelPlugDef), &Self::TellLevel},
        {typeid(BuildingLevelUpTimeEstimatePlugDef), &Self::TellLevelUpTime}};
    const auto found = plugs.find(typeid(plugDef));
    return found == plugs.end() ? nullptr : found->second;
}

bool BuildingLevelKeySource::TryConnect(const PlugDef& plugDef, IPipeEntrance<>& entrance) {
    if (!FindPlug(plugDef)) return false;
    Connect(plugDef, entrance);
    return true;
}

void BuildingLevelKeySource::Connect(const PlugDef& plugDef, IPipeEntrance<>& entrance) {
    entrance.OnConnect();
    if (const Tell tell = FindPlug(plugDef)) (this->*tell)(entrance);
}

void BuildingLevelKeySource::TellKey(IPipeEntrance<>& entrance) const { Push(entrance, _key); }
void BuildingLevelKeySource::TellName(IPipeEntrance<>& entrance) const {
    Push(entrance, _texts[_buildings[_key.BuildingKey].Name]);
}
void BuildingLevelKeySource::TellDesc(IPipeEntrance<>& entrance) const {
    Push(entrance, _texts[_buildings[_key.BuildingKey].Desc]);
}
void BuildingLevelKeySource::TellSize(IPipeEntrance<>& entrance) const {
    const auto size = _buildings[_key.BuildingKey].Size();
    Push(entrance, fmt::format("{}X{}", size.X.GetValue(), size.Z.GetValue()));
}
void BuildingLevelKeySource::TellLevel(IPipeEntrance<>& entrance) const { Push(entrance, _key.Level); }
void BuildingLevelKeySource::TellLevelUpTime(IPipeEntrance<>& entrance) const {
    Push(entrance, _buildings[_key].NeedTime());
}

void BuildingLevelKeySource::TellThumbnail(IPipeEntrance<>& entrance) const {
    const std::string& icon = _buildings[_key.BuildingKey].Icon;
    if (auto* waiting = dynamic_cast<IPipeEntrance<Task<Sprite*>>*>(&entrance)) {
        waiting->ProcessInput((*_thumbnails).LoadAsync(icon));
    } else if (auto* direct = dynamic_cast<IPipeEntrance<Handle<Sprite>>*>(&entrance)) {
        direct->ProcessInput((*_thumbnails).Load(icon));
    }
}

void BuildingSourceInstaller::InstallBindings(Container& container) {
    BindSource<SourceOption_BuildingKey, BuildingKeySource>(container);
    BindSource<SourceOption_BuildingLevelKey, BuildingLevelKeySource>(container);
}

namespace {

template <class... Plug>
struct RegisterBuildingPlugs : RegisterKind<PlugDef, Plug>... {};
const RegisterBuildingPlugs<BuildingLevelKeyPlugDef, BuildingNamePlugDef, BuildingDescPlugDef, BuildingSizePlugDef,
                            BuildingThumbnailPlugDef, BuildingLevelPlugDef, BuildingLevelUpTimeEstimatePlugDef>
    registeredBuildingPlugs;

}

}
