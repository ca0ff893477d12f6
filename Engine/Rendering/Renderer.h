#pragma once

#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Core/Shapes.h"
#include "Engine/Objects/Component.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/Material.h"

namespace Nimb::Engine {

// What makes a scene object visible. Cameras draw those that are active and enabled.
class Renderer : public Component {
public:
    ShadowCastingMode ShadowCasting = ShadowCastingMode::On;
    bool ReceiveShadows = true;
    // Higher ones come later among those of the same render queue.
    int SortingOrder = 0;

    // One for each sub-mesh. Changes to a shared material show on all its users.
    std::vector<Handle<Material>> SharedMaterials() const;
    void SetSharedMaterials(std::vector<Handle<Material>> materials);
    // The first one, or null.
    Material* SharedMaterial() const;
    void SetSharedMaterial(Material* material);
    // A copy of the first one that belongs to this renderer alone, made when it is first asked for.
    Material& OwnMaterial();

    // Go before the values of the materials.
    const MaterialPropertyBlock& Properties() const { return _properties; }
    void SetProperties(MaterialPropertyBlock properties) { _properties = std::move(properties); }

    virtual Bounds WorldBounds() const = 0;
    // Adds what the current camera has to draw.
    virtual void Collect(DrawList& list) = 0;
    // Draws its shape at once with the given material.
    virtual void DrawNow(const Material& material, int subMesh, int pass) = 0;

    // Once for each camera that sees it, before that draws.
    Event<Camera&> OnWillRender;

    static const std::vector<Renderer*>& All();

    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<Renderer>& record);

protected:
    // With the renderer's settings and its material for the sub-mesh.
    void Add(DrawList& list, const Mesh& mesh, const Matrix4x4& localToWorld, int subMesh) const;
    void AddAll(DrawList& list, const Mesh& mesh, const Matrix4x4& localToWorld) const;

    MaterialPropertyBlock _properties;

private:
    // Copies of the renderer take these, since the own material goes with the original.
    std::vector<Handle<Material>> _materials;
    // Stands in for the first one.
    Owned<Material> _ownMaterial;
    std::size_t _place = 0;
};

// The mesh of a mesh renderer on the same object.
class MeshFilter : public Component {
public:
    Handle<Mesh> SharedMesh;

    static void Describe(ComponentRecord<MeshFilter>& record);
};

class MeshRenderer : public Renderer {
public:
    Bounds WorldBounds() const override;
    void Collect(DrawList& list) override;
    void DrawNow(const Material& material, int subMesh, int pass) override;

    static void Describe(ComponentRecord<MeshRenderer>& record);

private:
    const Mesh* FindMesh() const;

    mutable Handle<MeshFilter> _filter;
};

// The box around a turned one.
Bounds TransformBounds(const Bounds& bounds, const Matrix4x4& matrix);

}
