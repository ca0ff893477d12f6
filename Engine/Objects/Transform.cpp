/*
 * Keeps the tree of transforms and works out world matrices only when they are read. Setters store
 * local values and call MarkChanged, which marks the subtree dirty; LocalToWorldMatrix then
 * computes anew, going up through the parents. A new parent means Unlink, then Link, and at last a
 * refresh of the active state. Siblings picks the list a transform stands in, from its parent or,
 * for a root, from its scene, so one of the two must be set when it is called.
 */
#include "Engine/Objects/Transform.h"

#include <algorithm>

#include "Engine/Core/Text.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/TransformChanges.h"

namespace Nimb::Engine {

namespace {

// Counts transforms that turn dirty, not calls of setters. Moving a parent with two children, all
// read before, adds 3; moving it again before the next read adds 0.
std::uint64_t changeCount = 0;

}

std::uint64_t TransformChangeCount() { return changeCount; }

Transform::~Transform() = default;

void Transform::SetLocalPosition(Vector3 position) {
    _localPosition = position;
    MarkChanged();
}

void Transform::SetLocalRotation(Quaternion rotation) {
    _localRotation = rotation.Normalized();
    MarkChanged();
}

void Transform::SetLocalScale(Vector3 scale) {
    _localScale = scale;
    MarkChanged();
}

Quaternion Transform::Rotation() const {
    Quaternion rotation = _localRotation;
    // Ancestors multiply from the left, so the outermost rotation is applied last. Scale plays no
    // part, as the matrix is not used.
    for (const Transform* at = _parent; at; at = at->_parent) rotation = at->_localRotation * rotation;
    return rotation;
}

void Transform::SetPosition(Vector3 position) {
    SetLocalPosition(_parent ? _parent->InverseTransformPoint(position) : position);
}

void Transform::SetRotation(Quaternion rotation) {
    // World is parent times local, so local is the parent's inverse times world.
    SetLocalRotation(_parent ? _parent->Rotation().Inverse() * rotation : rotation);
}

void Transform::SetPositionAndRotation(Vector3 position, Quaternion rotation) {
    SetPosition(position);
    SetRotation(rotation);
}

const Matrix4x4& Transform::LocalToWorldMatrix() const {
    if (_isDirty) {
        const Matrix4x4 local = Matrix4x4::TRS(_localPosition, _localRotation, _localScale);
        // Reading the parent cleans it as well, so a clean transform has only clean ancestors. The
        // early return in MarkChanged rests on this.
        _localToWorld = _parent ? _parent->LocalToWorldMatrix() * local : local;
        _isDirty = false;
        ++_version;
    }
    return _localToWorld;
}

int Transform::Version() const {
    // The version rises only when the matrix is computed, so that has to happen first. Several
    // changes between two reads count as one.
    LocalToWorldMatrix();
    return _version;
}

void Transform::MarkChanged() {
    // Below a dirty transform all are dirty already.
    if (_isDirty) return;
    _isDirty = true;
    ++changeCount;
    for (Transform* child : _children) child->MarkChanged();
}

void Transform::SetParent(Transform* parent, Keep keep) {
    if (parent == _parent) return;
    if (parent && parent->IsChildOf(*this)) throw ArgumentException("An object cannot stand below itself.");
    // Read while the old parent still counts; after Unlink these would give other values.
    const Vector3 position = Position();
    const Quaternion rotation = Rotation();
    const Vector3 scale = LossyScale();
    Unlink();
    Link(parent);
    if (keep == Keep::WorldPlace) {
        SetPositionAndRotation(position, rotation);
        const Vector3 outer = parent ? parent->LossyScale() : Vector3::One;
        // A world scale of 6 under a parent of scale 2 becomes a local 3. Under a scale of 0 it
        // becomes 0 instead of a division by zero.
        SetLocalScale({outer.x == 0 ? 0 : scale.x / outer.x, outer.y == 0 ? 0 : scale.y / outer.y,
                       outer.z == 0 ? 0 : scale.z / outer.z});
    }
    Owner().ForEachComponent([](Component& component) { component.OnTransformParentChanged(); });
    // A hook above may have destroyed this transform. The refresh comes last, so that hooks it
    // wakes find the object in its new place.
    if (IsAlive()) Owner().RefreshActive();
}

void Transform::Unlink() {
    // Must come before the parent is cleared, since Siblings chooses the list by it.
    std::erase(Siblings(), this);
    Transform* parent = std::exchange(_parent, nullptr);
    if (parent && parent->IsAlive()) {
        parent->Owner().ForEachComponent([](Component& component) { component.OnTransformChildrenChanged(); });
    }
}

void Transform::Link(Transform* parent) {
    // A root that already has a scene keeps it, which is how the root of the templates stays out
    // of the active scene.
    if (!parent && !Owner()._scene) Owner()._scene = &Scenes::Active();
    if (parent) Owner()._scene = nullptr;
    _parent = parent;
    Siblings().push_back(this);
    // A new or moved transform may be dirty already, and MarkChanged would return without counting
    // it or reaching its children.
    _isDirty = false;
    MarkChanged();
    OnParentRectangleChanged();
    if (parent) parent->Owner().ForEachComponent([](Component& component) { component.OnTransformChildrenChanged(); });
}

std::vector<Transform*>& Transform::Siblings() const { return _parent ? _parent->_children : Owner()._scene->_roots; }

Transform& Transform::GetChild(int index) const {
    if (index < 0 || index >= ChildCount()) throw ArgumentOutOfRangeException("There is no such child.");
    return *_children[static_cast<std::size_t>(index)];
}

int Transform::SiblingIndex() const {
    const auto& siblings = Siblings();
    return static_cast<int>(std::ranges::find(siblings, this) - siblings.begin());
}

void Transform::SetSiblingIndex(int index) {
    auto& siblings = Siblings();
    std::erase(siblings, this);
    // Clamped after the removal: of three siblings, the first moved to index 5 finds two left and
    // goes to place 2, the end. Negative indices go to the front.
    const auto place = std::clamp<std::ptrdiff_t>(index, 0, std::ssize(siblings));
    siblings.insert(siblings.begin() + place, this);
    if (_parent) {
        _parent->Owner().ForEachComponent([](Component& component) { component.OnTransformChildrenChanged(); });
    }
}

void Transform::SetAsLastSibling() { SetSiblingIndex(static_cast<int>(Siblings().size())); }

Transform& Transform::Root() {
    Transform* at = this;
    while (at->_parent) at = at->_parent;
    return *at;
}

bool Transform::IsChildOf(const Transform& ancestor) const {
    for (const Transform* at = this; at; at = at->_parent) {
        if (at == &ancestor) return true;
    }
    return false;
}

Transform* Transform::Find(std::string_view path) const {
    const std::size_t slash = path.find('/');
    const std::string_view name = path.substr(0, slash);
    for (Transform* child : _children) {
        // For "Body/Head" this looks for "Body" here and for "Head" below it. Only the first child
        // of a matching name is followed, even if a later one of that name has the rest of the
        // path.
        if (child->Name() == name) return slash == std::string_view::npos ? child : child->Find(path.substr(slash + 1));
    }
    return nullptr;
}

}
