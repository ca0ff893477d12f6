#pragma once

#include "Base/Geometry/RotationCW4.h"
#include "Base/Types/VillageKeys.h"
#include "Data/Tables/Table.h"
#include "Engine/Core/Vector.h"

// Pieces of land that open only when the prop in their core is collected.
namespace Nimb::Data {

struct RestrictAreaInfo {
    RestrictAreaType Key;
    // The parts of the area as steps from its core, before it is turned.
    std::vector<Vector2Int> RelativeCoord;

    static void Describe(Record<RestrictAreaInfo>& record);
};

class RestrictAreaTable : public SimpleKeyValueTable<RestrictAreaTable, RestrictAreaInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
};

struct CoreResourcePropInfo {
    // All sites of the area give what this prop gives.
    ResourcePropKey Key;
    VillageSiteIndex SiteIndex;

    static void Describe(Record<CoreResourcePropInfo>& record);
};

// An area in its place.
struct RestrictPositionInfo {
    RestrictAreaKey Key;
    CoreResourcePropInfo CoreResourceProp;
    RestrictAreaType AreaType;
    RotationCW4 RotationCW = RotationCW4::_0;

    static void Describe(Record<RestrictPositionInfo>& record);
};

class RestrictPositionTable : public SimpleKeyValueTable<RestrictPositionTable, RestrictPositionInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
};

struct RestrictDialogueKey {
    RestrictAreaType Type;
    int Order = 0;

    bool operator==(const RestrictDialogueKey&) const = default;
    std::string ToString() const { return Type.ToString() + ":" + std::to_string(Order); }
};

}

template <>
struct std::hash<Nimb::Data::RestrictDialogueKey> {
    std::size_t operator()(const Nimb::Data::RestrictDialogueKey& key) const noexcept;
};

namespace Nimb::Data {

// Told as the player comes upon the first area of a type, the second one and so on.
struct RestrictDialogueInfo {
    Base::RestrictAreaType RestrictAreaType;
    int PlayOrder = 0;
    // Empty where none is played.
    std::string DiscoverDialogue, RewardDialogue;

    RestrictDialogueKey Key() const { return {RestrictAreaType, PlayOrder}; }
    static void Describe(Record<RestrictDialogueInfo>& record);
};

class RestrictDialogueTable : public SimpleKeyValueTable<RestrictDialogueTable, RestrictDialogueInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
};

}
