#pragma once

#include <memory>

#include "Engine/Core/Shapes.h"
#include "Engine/Objects/Component.h"
#include "Engine/Physics/Fwd.h"

namespace Nimb::Engine {

// A shape that rays and sweeps find where its object stands at that moment. Its layer is that of the object.
class Collider : public Component {
public:
    Collider();
    ~Collider() override;
    static void Describe(ComponentRecord<Collider>& record);

    // Triggers block nobody, but tell who comes in and goes out.
    bool IsTrigger = false;

    // An upright box around it where it stands now. While it does not run, only the place of its object.
    Bounds WorldBounds() const;

    void OnEnable() override;
    void OnDisable() override;

protected:
    // Makes the shape anew before the next query.
    void Reshape();

private:
    friend class CollisionBody;

    // In the space of the object, but already enlarged by this scale.
    virtual std::unique_ptr<CollisionShape> MakeShape(Vector3 scale) const = 0;

    std::unique_ptr<CollisionBody> _body;
};

class BoxCollider : public Collider {
public:
    static void Describe(ComponentRecord<BoxCollider>& record);

    Vector3 Center() const { return _center; }
    Vector3 Size() const { return _size; }
    void SetCenter(Vector3 center);
    void SetSize(Vector3 size);

private:
    std::unique_ptr<CollisionShape> MakeShape(Vector3 scale) const override;

    Vector3 _center;
    Vector3 _size = Vector3::One;
};

// Takes the triangles of a readable mesh as they are when it is set. Rays meet their front only.
class MeshCollider : public Collider {
public:
    static void Describe(ComponentRecord<MeshCollider>& record);

    Engine::Mesh* Mesh() const { return _mesh.Get(); }
    void SetMesh(Engine::Mesh* mesh);

private:
    void OnEnable() override;
    std::unique_ptr<CollisionShape> MakeShape(Vector3 scale) const override;

    Handle<Engine::Mesh> _mesh;
    std::shared_ptr<TriangleShape> _triangles;
};

}
