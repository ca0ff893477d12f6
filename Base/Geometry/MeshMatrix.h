#pragma once

#include "Base/Geometry/Fwd.h"
#include "Engine/Core/Object.h"
#include "Engine/Core/Rotation.h"
#include "Engine/Rendering/Fwd.h"

namespace Nimb::Base {

struct MeshMatrix {
    Handle<Engine::Mesh> Mesh;
    Matrix4x4 Matrix = Matrix4x4::Identity;
};

// What it takes to draw a mesh in its place without a scene object of its own.
struct MeshMaterialMatrix {
    Handle<Engine::Mesh> Mesh;
    Handle<Engine::Material> Material;
    Matrix4x4 LocalToWorld = Matrix4x4::Identity;

    // As the renderer on the same scene object shows it.
    static MeshMaterialMatrix Of(const MeshFilter& filter);
};

namespace MeshMaterialMatrixUtils {

// Makes a scene object of it after all, without shadows and on the layer of its parent.
SceneObject& Instantiate(const MeshMaterialMatrix& mesh, Transform* parent);

}

}
