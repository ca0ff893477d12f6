/*
 * Bakes the worn parts into one mesh and hangs it below the skeleton's face, on the layer of the
 * figure.
 */
#pragma once

#include "Base/Scenes/MeshUtils.h"
#include "Engine/Rendering/Renderer.h"
#include "Framework/Assets/AutoDestroyAssetsBehaviour.h"
#include "World/Pipos/PipoAppearanceAsset.h"
#include "World/StreetLife/Fwd.h"

namespace Nimb::Game {

// Gives a figure all that it wears as one mesh, which goes with it.
template <class Skeleton>
void AttachParts(const Skeleton& skeleton, const PipoAppearanceAsset& appearance, Material& material) {
    Owned<Mesh> parts = appearance.BakePartMesh(skeleton, *skeleton.Face);
    SceneObject& worn = MeshUtils::CreateSceneObject(*parts, material, ShadowCastingMode::Off).Owner();
    worn.GetTransform().SetParent(skeleton.Face.Get());
    worn.Layer = skeleton.Owner().Layer;
    // The object above only refers to the mesh, which would be gone at the end of this function if
    // its ownership were not handed over.
    worn.AddComponent<AutoDestroyAssetsBehaviour>().Register(std::move(parts));
}

}
