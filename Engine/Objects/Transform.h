#pragma once

#include <vector>

#include "Engine/Core/Rotation.h"
#include "Engine/Objects/Component.h"

namespace Nimb::Engine {

// What stays the same when a transform gets another parent.
enum class Keep { LocalValues, WorldPlace };

// Where a scene object stands, and its place in the tree. Every scene object has exactly one.
class Transform : public Component {
public:
    ~Transform() override;

    Vector3 LocalPosition() const { return _localPosition; }
    Quaternion LocalRotation() const { return _localRotation; }
    Vector3 LocalScale() const { return _localScale; }
    Vector3 LocalEulerAngles() const { return _localRotation.EulerAngles(); }
    virtual void SetLocalPosition(Vector3 position);
    void SetLocalRotation(Quaternion rotation);
    void SetLocalEulerAngles(Vector3 degrees) { SetLocalRotation(Quaternion::Euler(degrees)); }
    void SetLocalScale(Vector3 scale);

    Vector3 Position() const { return LocalToWorldMatrix().Position(); }
    Quaternion Rotation() const;
    Vector3 EulerAngles() const { return Rotation().EulerAngles(); }
    Vector3 LossyScale() const { return LocalToWorldMatrix().LossyScale(); }
    void SetPosition(Vector3 position);
    void SetRotation(Quaternion rotation);
    void SetEulerAngles(Vector3 degrees) { SetRotation(Quaternion::Euler(degrees)); }
    void SetPositionAndRotation(Vector3 position, Quaternion rotation);

    const Matrix4x4& LocalToWorldMatrix() const;
    Matrix4x4 WorldToLocalMatrix() const { return LocalToWorldMatrix().Inverse(); }
    Vector3 Right() const { return Rotation() * Vector3::Right; }
    Vector3 Up() const { return Rotation() * Vector3::Up; }
    Vector3 Forward() const { return Rotation() * Vector3::Forward; }
    // From local to world space and back: points move, turn and scale, vectors turn and scale, directions only turn.
    Vector3 TransformPoint(Vector3 point) const { return LocalToWorldMatrix().MultiplyPoint3x4(point); }
    Vector3 TransformVector(Vector3 vector) const { return LocalToWorldMatrix().MultiplyVector(vector); }
    Vector3 TransformDirection(Vector3 direction) const { return Rotation() * direction; }
    Vector3 InverseTransformPoint(Vector3 point) const { return WorldToLocalMatrix().MultiplyPoint3x4(point); }
    Vector3 InverseTransformVector(Vector3 vector) const { return WorldToLocalMatrix().MultiplyVector(vector); }
    Vector3 InverseTransformDirection(Vector3 direction) const { return Rotation().Inverse() * direction; }

    Transform* Parent() const { return _parent; }
    // Null makes it a root of its scene. Throws an ArgumentException for itself and what is below it.
    void SetParent(Transform* parent, Keep keep = Keep::LocalValues);
    int ChildCount() const { return static_cast<int>(_children.size()); }
    // Throws an ArgumentOutOfRangeException.
    Transform& GetChild(int index) const;
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    void SetAsFirstSibling() { SetSiblingIndex(0); }
    void SetAsLastSibling();
    Transform& Root();
    // Also true for itself.
    bool IsChildOf(const Transform& ancestor) const;
    // A direct child of that name, or a deeper one by a path such as "Body/Head". Null when there is none.
    Transform* Find(std::string_view path) const;

    // Rises with every change of the world matrix.
    int Version() const;

protected:
    // Matrices below are computed anew when they are asked for.
    void MarkChanged();
    // Lets rectangles follow their parent.
    virtual void OnParentRectangleChanged() {}

    Vector3 _localPosition;
    Quaternion _localRotation;
    Vector3 _localScale = Vector3::One;

private:
    friend class SceneObject;
    friend class Scene;
    friend class RectTransform;
    friend class Templates;

    std::vector<Transform*>& Siblings() const;
    void Unlink();
    void Link(Transform* parent);

    Transform* _parent = nullptr;
    std::vector<Transform*> _children;
    mutable Matrix4x4 _localToWorld;
    mutable int _version = 0;
    mutable bool _isDirty = true;
};

}
