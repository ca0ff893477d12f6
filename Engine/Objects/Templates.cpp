/*
 * Keeps templates in a scene that is never started and makes copies of them that can wake. Copy
 * builds the new tree in one pass, noting the counterpart of each object, transform and component,
 * and points references at those in a second pass. Instantiate does this under a temporary object
 * among the templates, injects the copy there if it was given a container, and then moves it to
 * its real parent. That move refreshes the active state, so hooks run only after injection.
 */
#include "Engine/Objects/Templates.h"

#include <unordered_map>

#include "Engine/Objects/Component.h"
#include "Engine/Objects/ObjectContext.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/Scene.h"

namespace Nimb::Engine {

namespace {

// Never started, so nothing in it wakes.
Scene& Storage() {
    // Made on first use and never deleted here, so it does not go away during the destruction of
    // statics.
    static auto& scene = *new Scene("Templates");
    return scene;
}

using Copies = std::unordered_map<const Object*, Object*>;

// Both must be of the same kind: the cast by reference throws if only the source is a rectangle.
// Copy sees to that when it creates the object.
void CopyPlace(const Transform& from, Transform& to) {
    if (const auto* rectangle = dynamic_cast<const RectTransform*>(&from)) {
        auto& other = dynamic_cast<RectTransform&>(to);
        other.SetAnchorMin(rectangle->AnchorMin());
        other.SetAnchorMax(rectangle->AnchorMax());
        other.SetPivot(rectangle->Pivot());
        other.SetSizeDelta(rectangle->SizeDelta());
        other.SetAnchoredPosition3D(rectangle->AnchoredPosition3D());
    } else {
        to.SetLocalPosition(from.LocalPosition());
    }
    to.SetLocalRotation(from.LocalRotation());
    to.SetLocalScale(from.LocalScale());
}

void CopyFields(const Component& from, Component& to) {
    // Fields are found from the start of the whole object, which need not be where the component lies in it.
    const void* source = dynamic_cast<const void*>(&from);
    void* target = dynamic_cast<void*>(&to);
    for (const RecordField& field : from.Class().Fields.Fields) {
        // Types without Assign keep what the new component was made with. A copied reference still
        // points into the original until PointToCopies has run.
        if (field.Type->Assign) field.Type->Assign(field.In(target), field.In(source));
    }
}

void PointToCopies(Component& component, const Copies& copies) {
    component.Class().Fields.VisitReferences(dynamic_cast<void*>(&component), [&](const ObjectReference& reference) {
        // Only parts of the original are in the map. A reference to anything outside, or a null
        // one, is not found and stays as it is.
        const auto copy = copies.find(reference.Get());
        if (copy != copies.end()) reference.Set(copy->second);
    });
}

void RunInstallers(SceneObject& copy, Container& container) {
    for (IInstaller* installer : copy.GetComponents<IInstaller>()) {
        auto& component = dynamic_cast<Component&>(*installer);
        // Each installer is injected before it binds, so it can use what the container got from
        // the installers ahead of it.
        component.Class().Inject(component, container);
        installer->InstallBindings(container);
    }
}

}

Event<>& Templates::OnTick() {
    static Event<> event;
    return event;
}
Event<>& Templates::OnLateTick() {
    static Event<> event;
    return event;
}

SceneObject& Templates::Create(std::string name, const std::vector<const ComponentClass*>& classes) {
    // Put together by hand, since SceneObject::Create would make it a root of the active scene.
    // With its scene set before Link, it stays in the storage, and all below it stays inactive.
    static SceneObject* const root = [] {
        auto* object = new SceneObject("Templates");
        object->_transform = static_cast<Transform*>(&object->Attach(ComponentClass::Of<Transform>()));
        object->_scene = &Storage();
        object->_transform->Link(nullptr);
        return object;
    }();
    return SceneObject::Create(std::move(name), root->_transform, classes);
}

SceneObject& Templates::Copy(const SceneObject& original, Transform* parent) {
    Copies copies;
    std::vector<Component*> made;
    const auto copyTree = [&](const auto& self, const SceneObject& from, Transform* under) -> SceneObject& {
        const bool hasRectangle = dynamic_cast<const RectTransform*>(from._transform) != nullptr;
        SceneObject& to = hasRectangle ? SceneObject::Create(from.Name, under, {&ComponentClass::Of<RectTransform>()})
                                       : SceneObject::Create(from.Name, under);
        to.Layer = from.Layer;
        to.Tag = from.Tag;
        // Set directly, without a refresh. It takes effect when the copy is moved to its real
        // parent.
        to._isActiveSelf = from._isActiveSelf;
        CopyPlace(*from._transform, *to._transform);
        copies[&from] = &to;
        copies[from._transform] = to._transform;
        for (const Component* component : from.Components()) {
            // SceneObject::Create has already made the transform, and its place was copied above.
            if (component == from._transform) continue;
            // Not AddComponent, which would add a requirement that comes later in the original's
            // list, and the loop would then add it a second time.
            Component& copy = to.Attach(component->Class());
            copy._isEnabled = component->_isEnabled;
            CopyFields(*component, copy);
            copies[component] = &copy;
            made.push_back(&copy);
        }
        for (const Transform* child : from._transform->_children) self(self, child->Owner(), to._transform);
        return to;
    };
    SceneObject& copy = copyTree(copyTree, original, parent);
    // Has to wait until the whole tree is copied, as a component may refer to a child that is made
    // after it.
    for (Component* component : made) PointToCopies(*component, copies);
    return copy;
}

SceneObject& Templates::Instantiate(const SceneObject& original, Transform* parent, Container& container) {
    // Copied where nothing wakes, so that all is injected before the first hook runs.
    SceneObject& copy = Copy(original, &Create("Copying").GetTransform());
    SceneObject& workshop = copy.GetTransform().Parent()->Owner();
    try {
        // Only installers on the top object are looked for. Their bindings must be complete before
        // Inject asks the container for them.
        if (copy.GetComponent<IInstaller>()) {
            ObjectContext& context = copy.AddComponent<ObjectContext>();
            context.Begin(container);
            RunInstallers(copy, context.GetContainer());
            Inject(copy, context.GetContainer());
            context.Start();
        } else {
            Inject(copy, container);
        }
    } catch (...) {
        // The copy still hangs below the workshop and goes with it.
        DestroyImmediate(&workshop);
        throw;
    }
    // Must come before the workshop is destroyed, or the copy would end with it. With a null
    // parent the copy becomes a root of the active scene, since as a child it had no scene of its
    // own.
    copy.GetTransform().SetParent(parent);
    DestroyImmediate(&workshop);
    return copy;
}

// Installers on the copy are not run here, and it gets no context.
SceneObject& Templates::Instantiate(const SceneObject& original, Transform* parent) {
    SceneObject& copy = Copy(original, &Create("Copying").GetTransform());
    SceneObject& workshop = copy.GetTransform().Parent()->Owner();
    copy.GetTransform().SetParent(parent);
    DestroyImmediate(&workshop);
    return copy;
}

void Inject(SceneObject& object, Container& container) {
    object.Visit(Inactive::Included, [&](const SceneObject& part) {
        for (Component* component : part.Components()) component->Class().Inject(*component, container);
    });
}

}
