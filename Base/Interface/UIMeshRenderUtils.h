#pragma once

#include "Base/Interface/Fwd.h"

// Shows scene objects as images of the interface.
namespace Nimb::Base::UIMeshRenderUtils {

// Adds all that is active. What lacks a mesh or a material is logged, and hard to overlook.
void AddSceneObjectMeshAndMaterials(UIMeshRender& render, const SceneObject& sceneObject);
// In place of what it showed, and shrunk to fit the size in width and depth, and the height. What has no material is
// left out.
void SetMesh(UIMeshRender& render, const SceneObject& sceneObject, float referenceSize, float referenceHeight);

Material& GetErrorMaterial();
Mesh& GetErrorMesh();

}
