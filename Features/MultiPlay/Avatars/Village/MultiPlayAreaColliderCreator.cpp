/*
 * Builds the solid border of the play area once, at the start: four walls on one object and a
 * floor on another. The area comes from the map's chunks, shifted by the cell of the village. Both
 * objects hang below the world root instead of this component's owner, so OnDestroy has to remove
 * them itself.
 */
#include "Features/MultiPlay/Avatars/Village/MultiPlayAreaColliderCreator.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/Collider.h"
#include "Features/PipoControl/Mode/IPositionOnWaterTileCheckService.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<MultiPlayAreaColliderCreator> registeredAreaColliderCreator;

constexpr float playWallHeight = 128, playWallWidth = 1, playFloorThickness = 4;

void AddBoxTo(SceneObject& owner, Vector3 center, Vector3 size) {
    auto& box = owner.AddComponent<BoxCollider>();
    box.SetCenter(center);
    box.SetSize(size);
}

SceneObject& CreateAt(const char* name, Transform& parent, Vector3 origin) {
    SceneObject& object = SceneObject::Create(name, &parent);
    object.GetTransform().SetLocalPosition(origin);
    return object;
}

}

void MultiPlayAreaColliderCreator::OnStart() {
    const PlayMapPacked& map = *_inputs->PlayMapPacked;
    const CChunkRect rect = CChunkRect::MinMax(CChunk2(map.MinChunk2), CChunk2(map.MaxChunk2));
    const FCell2 cell = _coordTranslator->ToFloating(_inputs->VillageRecord->CellCoord());
    const Vector3 origin = cell.Min().ToUnit3F(), size = rect.Size.ToUnit3F();
    // The boxes are placed relative to their object, which stands at origin, so origin is taken
    // off again.
    const Vector3 center = (cell + rect.Center()).ToUnit3F() - origin;

    SceneObject& walls = CreateAt("PlayAreaColliders", *_worldRoot.target, origin);
    walls.Layer = DisguiseColliderLayer;
    _playAreaColliders = walls;
    // Half the area and half a wall, so that the inner face lies on the border. For a width of 48
    // the wall's middle is at 24.5 and its inner face at 24.
    const Vector3 side = Vector3::Right * ((size.x + playWallWidth) / 2),
                  front = Vector3::Forward * ((size.z + playWallWidth) / 2);
    for (const float sign : {1.0f, -1.0f}) {
        // Longer by one wall width at each end, which closes the corners. The middle lies at the
        // height of center, so a wall reaches 64 up and 64 down.
        AddBoxTo(walls, center + front * sign, {size.x + 2 * playWallWidth, playWallHeight, playWallWidth});
        AddBoxTo(walls, center + side * sign, {playWallWidth, playWallHeight, size.z + 2 * playWallWidth});
    }

    SceneObject& floor = CreateAt("PlayAreaFloors", *_worldRoot.target, origin);
    floor.Tag = GroundTag;
    _playAreaFloors = floor;
    // Lowered by half its thickness, 2, so that the top face is level with center. It reaches out
    // under the walls and leaves no gap at their feet.
    AddBoxTo(floor, center + Vector3::Down * (playFloorThickness / 2),
             {size.x + 2 * playWallWidth, playFloorThickness, size.z + 2 * playWallWidth});
}

void MultiPlayAreaColliderCreator::OnDestroy() {
    Destroy(_playAreaColliders.Get());
    Destroy(_playAreaFloors.Get());
}

void MultiPlayAreaColliderCreator::Describe(ComponentRecord<MultiPlayAreaColliderCreator>& record) {
    using Self = MultiPlayAreaColliderCreator;
    record.Injects<&Self::_worldRoot, &Self::_inputs, &Self::_coordTranslator>();
}

}
