/*
 * Takes down what a scene object with a mesh draws as a plain value, and builds a scene object
 * from such a value. Of reads the mesh, the shared material and the world matrix; Instantiate
 * takes the matrix apart again into position, rotation and scale.
 */
#include "Base/Geometry/MeshMatrix.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Renderer.h"

namespace Nimb::Base {

MeshMaterialMatrix MeshMaterialMatrix::Of(const MeshFilter& filter) {
    const auto* renderer = filter.GetComponent<MeshRenderer>();
    if (!renderer) throw MissingObjectException("The mesh has no renderer.");
    return {filter.SharedMesh, renderer->SharedMaterial(), filter.GetTransform().LocalToWorldMatrix()};
}

SceneObject& MeshMaterialMatrixUtils::Instantiate(const MeshMaterialMatrix& mesh, Transform* parent) {
    SceneObject& object = SceneObject::Create("", parent);
    // Without a parent the object goes on layer 0.
    object.Layer = parent ? parent->Owner().Layer : 0;
    object.AddComponent<MeshFilter>().SharedMesh = mesh.Mesh;
    auto& renderer = object.AddComponent<MeshRenderer>();
    renderer.SetSharedMaterial(mesh.Material.Get());
    renderer.ShadowCasting = ShadowCastingMode::Off;
    renderer.ReceiveShadows = false;

    Transform& transform = object.GetTransform();
    transform.SetPositionAndRotation(mesh.LocalToWorld.Position(), mesh.LocalToWorld.Rotation());
    transform.SetLocalScale(mesh.LocalToWorld.LossyScale());
    return object;
}

}
