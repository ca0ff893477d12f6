/*
 * Builds the invisible shape of the village once, at the start: walls along the border of the
 * owned chunks and a thick slab under each unlocked group of sites. For the walls, owned chunks
 * are first turned into corner tiles that know which of their four quarters are owned, and each
 * tile then gets boxes on the quarters that are not. Both sets of boxes hang under the shared
 * world root and are kept by handle, so that OnDestroy can take them away.
 */
#include "Features/PipoControl/Mode/SiteColliderCreator.h"

#include <array>
#include <unordered_map>

#include "Base/Geometry/CoordTranslator.h"
#include "Data/Structures/VillageFiles.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/Collider.h"
#include "Features/PipoControl/Mode/IPositionOnWaterTileCheckService.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Catalogs/TileVertexFlag.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<SiteColliderCreator> registeredSiteColliderCreator;

// No jump leads over it, not even from the highest towers of 100 m.
constexpr float wallHeight = 150;
constexpr float wallWidth = 2;
constexpr float floorHeight = 0.15f, floorThickness = 4, floorMargin = 3;

// Tiles lie between the middles of four chunks, so the walls keep a little away from the land.
using Tiles = std::unordered_map<CChunk2, TileVertexFlag>;
struct Corner {
    TileVertexFlag Flag;
    Vector3 Side;
};
// In order around the tile, because AddWalls takes the entries before and after a corner for its
// neighbours.
constexpr std::array<Corner, 4> corners{{{TileVertexFlag::LeftBottom, {-1, 0, -1}},
                                         {TileVertexFlag::RightBottom, {1, 0, -1}},
                                         {TileVertexFlag::RightTop, {1, 0, 1}},
                                         {TileVertexFlag::LeftTop, {-1, 0, 1}}}};

// Chunk (3, 4) marks tile (3, 4) as RightTop, (4, 4) as LeftTop, (4, 5) as LeftBottom and (3, 5)
// as RightBottom. A tile new to the map starts without flags, and one amid owned land gathers all
// four.
Tiles FindTiles(const std::unordered_set<CChunk2>& chunks) {
    Tiles tiles;
    for (const CChunk2& chunk : chunks) {
        tiles[chunk] |= TileVertexFlag::RightTop;
        tiles[chunk.Translate(1, 0)] |= TileVertexFlag::LeftTop;
        tiles[chunk.Translate(1, 1)] |= TileVertexFlag::LeftBottom;
        tiles[chunk.Translate(0, 1)] |= TileVertexFlag::RightBottom;
    }
    return tiles;
}

void AddBox(SceneObject& owner, Vector3 center, Vector3 size) {
    auto& box = owner.AddComponent<BoxCollider>();
    box.SetCenter(center);
    box.SetSize(size);
}

// From one corner of a tile to another, on the inner side of both.
void AddWall(SceneObject& walls, Vector3 tile, Vector3 from, Vector3 to) {
    // Half a wall's width short of the tile's edge, so that the outer face of the wall ends right
    // on it.
    constexpr float reach = (MetersPerChunk - wallWidth) / 2;
    const Vector3 length = Max(from - to, to - from) * reach;
    // From {-1, 0, -1} to {1, 0, -1} the box is centred at z = -reach and is 2 * reach + wallWidth
    // long, a whole chunk. With from equal to to, only a post of wallWidth is left. Half of the
    // doubled height is below the ground.
    AddBox(walls, tile + (from + to) * (reach / 2), length + Vector3{wallWidth, 2 * wallHeight, wallWidth});
}

// If only RightTop is owned, walls run from LeftBottom to RightBottom and from LeftTop to
// LeftBottom. RightBottom adds none of its own, as the first wall already ends there. A corner
// with owned neighbours on both sides gets a post, and a tile owned all round gets nothing.
void AddWalls(SceneObject& walls, Vector3 tile, TileVertexFlag owned) {
    for (std::size_t i = 0; i < corners.size(); ++i) {
        const Corner &corner = corners[i], &next = corners[(i + 1) % 4], &before = corners[(i + 3) % 4];
        if (Overlaps(owned, corner.Flag)) continue;
        if (!Overlaps(owned, next.Flag)) {
            AddWall(walls, tile, corner.Side, next.Side);
        } else if (Overlaps(owned, before.Flag)) {
            AddWall(walls, tile, corner.Side, corner.Side);
        }
    }
}

}

void SiteColliderCreator::OnStart() {
    const VillageRecord& village = *_inputs->VillageRecord;
    const VillageLayout& layout = (*_layouts)[village.LayoutName()];
    const FChunk2 cellMin = _coordTranslator->ToFloating(village.CellCoord()).Min();
    CreateWalls(layout, cellMin);
    CreateFloors(layout, cellMin);
}

void SiteColliderCreator::CreateWalls(const VillageLayout& layout, const FChunk2& cellMin) {
    SceneObject& walls = SceneObject::Create("SiteColliders", _worldRoot.target);
    walls.Layer = DisguiseColliderLayer;
    _siteColliders = walls;
    for (const auto& [tile, owned] : FindTiles(_inputs->VillageRecord->SiteCleanRecordSet.GetOwnedChunks(layout))) {
        AddWalls(walls, (cellMin + tile.ToScalar()).ToUnit3F(), owned);
    }
}

void SiteColliderCreator::CreateFloors(const VillageLayout& layout, const FChunk2& cellMin) {
    SceneObject& floors = SceneObject::Create("SiteGroupFloors", _worldRoot.target);
    floors.Tag = GroundTag;
    _siteGroupFloors = floors;
    for (const SiteGroupLayout& group : layout.SiteGroups()) {
        // Read once at the start, so a group unlocked later has no floor until this runs again.
        if (_inputs->VillageRecord->SiteGroupUnlockRecord.IsLocked(group.Index)) continue;
        const Vector3 min = (cellMin + group.Min().ToScalar()).ToUnit3F(), size = group.Rect.Size.ToUnit3F();
        AddBox(floors, min + size / 2 + Vector3::Up * (floorHeight - floorThickness / 2),
               size + Vector3{2 * floorMargin, floorThickness, 2 * floorMargin});
    }
}

void SiteColliderCreator::OnDestroy() {
    // These are children of the world root and not of this component, so they would outlive it.
    Destroy(_siteColliders.Get());
    Destroy(_siteGroupFloors.Get());
}

void SiteColliderCreator::Describe(ComponentRecord<SiteColliderCreator>& record) {
    using Self = SiteColliderCreator;
    record.Injects<&Self::_worldRoot, &Self::_layouts, &Self::_inputs, &Self::_coordTranslator>();
}

}
