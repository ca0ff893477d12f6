/*
 * Creates, finds, destroys and relabels scene objects below a given one. The overloads of NewChild
 * differ in what they apply: the one for a Transform copies the parent's layer and takes a local
 * position, while the one for a SceneObject takes a world position and the component classes to
 * create with it.
 */
#include "Base/Scenes/SceneObjects.h"

#include "Base/Scenes/Children.h"

namespace Nimb::Base {

void DestroyAllChildren(const Transform& transform) {
    // Destroying during the walk is possible because the children stay until the end of the frame;
    // they can still be found below the transform until then.
    for (Transform& child : AsEnumerable(transform)) Destroy(&child.Owner());
}

Transform& NewChild(Transform& transform, std::string name, std::optional<Vector3> localPosition) {
    SceneObject& child = SceneObject::Create(std::move(name), &transform);
    if (localPosition) child.GetTransform().SetLocalPosition(*localPosition);
    child.Layer = transform.Owner().Layer;
    return child.GetTransform();
}

RectTransform& NewChild(RectTransform& transform, std::string name) {
    return SceneObject::Create<RectTransform>(std::move(name), &transform);
}

RectTransform& NewChildExpanded(RectTransform& transform, std::string name) {
    RectTransform& child = NewChild(transform, std::move(name));
    child.Expand();
    return child;
}

SceneObject& NewChild(SceneObject& object, std::string name, const std::vector<const ComponentClass*>& classes,
                      std::optional<Vector3> worldPosition) {
    SceneObject& child = SceneObject::Create(std::move(name), &object.GetTransform(), classes);
    // Set once the child has its parent, so the place in the world holds wherever the parent
    // stands.
    if (worldPosition) child.GetTransform().SetPosition(*worldPosition);
    return child;
}

SceneObject* GetChildObjectByName(const Transform& transform, std::string_view name) {
    SceneObject& object = transform.Owner();
    // An inactive object ends the search for its whole branch, even if something below it bears
    // the name.
    if (!object.IsActiveInHierarchy()) return nullptr;
    if (object.Name == name) return &object;
    // Goes depth first: with children B and C, everything below B is searched before C itself.
    for (const Transform& child : AsEnumerable(transform)) {
        if (SceneObject* found = GetChildObjectByName(child, name)) return found;
    }
    return nullptr;
}

void SetLayerRecursively(SceneObject& object, int layer, Inactive inactive) {
    object.Visit(inactive, [layer](SceneObject& below) { below.Layer = layer; });
}

}
