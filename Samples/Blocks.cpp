/*
 * Makes scene objects out of a mesh and a colour, with one material shared by all objects of the
 * same colour.
 */
#include "Samples/Blocks.h"

#include "Engine/Rendering/Renderer.h"

namespace Nimb::Samples {

SceneObject& Blocks::Add(const std::string& name, Transform* parent, Vector3 place, Vector3 size, Color color) {
    SceneObject& block = Add(name, parent, Mesh::Cube(), color);
    // Lifts the box by half its height, so a box 9 high placed at 0 has its middle at 4.5.
    block.GetTransform().SetLocalPosition(place + Vector3{0, size.y / 2, 0});
    block.GetTransform().SetLocalScale(size);
    return block;
}

SceneObject& Blocks::Add(const std::string& name, Transform* parent, const Mesh& mesh, Color color) {
    SceneObject& object = SceneObject::Create(name, parent);
    object.AddComponent<MeshFilter>().SharedMesh = const_cast<Mesh*>(&mesh);
    object.AddComponent<MeshRenderer>().SetSharedMaterial(&Paint(color));
    return object;
}

Material& Blocks::Paint(Color color) {
    // A new colour leaves an empty entry here, which is filled below.
    auto& paint = _paints[color.ToHexRgba()];
    if (!paint) {
        paint = MakeOwned<Material>("Standard");
        paint->SetColor("_Color", color);
    }
    return *paint;
}

}
