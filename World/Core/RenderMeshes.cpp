/*
 * Takes a scene object's mesh and material from the first MeshFilter on or below it, inactive ones
 * included.
 */
#include "World/Core/RenderMeshes.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Renderer.h"

namespace Nimb::Game {

RenderMesh GetRenderMesh(const SceneObject& original, ShadowCastingMode shadowCasting, bool receiveShadows) {
    const auto* filter = original.GetComponentInChildren<MeshFilter>(Inactive::Included);
    // Looked up on the filter's own object, so that mesh and material belong together.
    const auto* renderer = filter ? filter->GetComponent<Renderer>() : nullptr;
    return {.Mesh = filter ? filter->SharedMesh : nullptr,
            .Material = renderer ? renderer->SharedMaterial() : nullptr,
            .ShadowCasting = shadowCasting,
            .ReceiveShadows = receiveShadows};
}

}
