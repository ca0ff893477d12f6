/*
 * Copies a prototype mesh but points all its vertices at one spot of the palette, so that colour
 * variants can share the prototype's material.
 */
#include "Framework/Assets/BlockColorVariantFactory.h"

namespace Nimb::Framework {

Owned<Mesh> BlockColorVariantFactory::Create(const Mesh& prototypeMesh, BlockColorKey colorKey) const {
    auto mesh = MakeOwned<Mesh>();
    mesh->Name = prototypeMesh.Name;
    mesh->IndexFormat = prototypeMesh.IndexFormat;
    mesh->SetVertices(prototypeMesh.Vertices());
    mesh->SetNormals(prototypeMesh.Normals());
    // A mesh needs one coordinate for each vertex: 24 vertices get 24 equal ones.
    mesh->SetUv(std::vector(prototypeMesh.Vertices().size(), colorKey.GetUv()));
    mesh->SetTriangles(prototypeMesh.Triangles(0));
    return mesh;
}

}
