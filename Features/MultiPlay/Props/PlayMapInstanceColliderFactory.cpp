/*
 * Creates a child object that carries the collider of a block: a box worked out from the block's
 * size, or a mesh loaded for it. In play, blocks with a ControlModeArtAsset get the object without
 * a collider.
 */
#include "Features/MultiPlay/Props/PlayMapInstanceColliderFactory.h"

#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/Collider.h"
#include "Framework/Assets/BlockCustomColliders.h"

namespace Nimb::Game {

namespace {

constexpr float thinnestSide = 0.2f;

void AddBlockBox(SceneObject& owner, const BlockTemplateInfo& block) {
    Vector3 size = ToFloat(block.Size.ToUnit());
    for (float* side : {&size.x, &size.y, &size.z}) {
        // Must come before the centre is worked out: a height of 0 becomes 0.2, and the centre
        // then lies at 0.1.
        if (*side == 0) *side = thinnestSide;
    }
    // Half the height up, so that the box stands on the owner's origin.
    Vector3 center{0, size.y / 2, 0};
    // These lie somewhere within the place of a whole block.
    if (block.IsBuildingPart) {
        const Vector2 offset = block.Offset.ToUnit2F();
        // Puts the lower edge of the box offset.x away from the block's edge at -MetersPerBlock /
        // 2. A part as wide as the block is centred on the offset itself.
        center.x = offset.x - (MetersPerBlock - size.x) / 2;
        center.z = offset.y - (MetersPerBlock - size.z) / 2;
    }
    auto& box = owner.AddComponent<BoxCollider>();
    box.SetSize(size);
    box.SetCenter(center);
}

void AddCustomMesh(SceneObject& owner, const BlockCustomColliderAsset& collider) {
    Transform& transform = owner.GetTransform();
    transform.SetLocalScale(collider.Scale);
    transform.SetLocalPosition(collider.Offset.XYZ(0));
    transform.SetLocalRotation(collider.Rotation);
    owner.AddComponent<MeshCollider>().SetMesh(collider.Mesh.Get());
}

}

bool PlayMapInstanceColliderFactory::NeedCreateCollider(BlockKey blockKey) const {
    return _blocks[blockKey].Detail.ControlModeArtAsset.empty();
}

Task<SceneObject*> PlayMapInstanceColliderFactory::CreateCollider(BlockKey blockKey, Transform& parent, int layer,
                                                                  ColliderUse use) {
    // A handle and not a bare pointer, because the object may be gone once the mesh has loaded; it
    // is tested again after the wait.
    const Handle<SceneObject> object(SceneObject::Create("Collider", &parent));
    object->Layer = layer;
    if (use == ColliderUse::Played && !NeedCreateCollider(blockKey)) co_return object.Get();

    const BlockRichInfo& block = _blocks[blockKey];
    if (!block.Detail.CustomColliderKey) {
        AddBlockBox(*object, block.Template);
        co_return object.Get();
    }
    const BlockCustomColliderAsset collider = co_await _customColliders.LoadAsync(blockKey);
    if (object) AddCustomMesh(*object, collider);
    co_return object.Get();
}

}
