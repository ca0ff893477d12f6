/*
 * Builds scene objects, carries their active state down the tree and takes them apart. An object
 * counts as active by its own flag together with its parent's state, or for a root with whether
 * the scene is live. RefreshActive stores the result and refreshes the components, whose hooks run
 * at once and may change the tree, so loops that call hooks go by index. The end has two passes:
 * Leave tells the components while the subtree still stands, then Delete ends them and retires the
 * objects.
 */
#include "Engine/Objects/SceneObject.h"

#include "Engine/Core/Log.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/Scene.h"

namespace Nimb::Engine {

SceneObject::SceneObject(std::string name) : EngineObject(std::move(name)) {}

SceneObject::~SceneObject() {
    for (const auto& component : _components) component->_owner = nullptr;
}

SceneObject& SceneObject::Create(std::string name, Transform* parent,
                                 const std::vector<const ComponentClass*>& classes) {
    auto* object = new SceneObject(std::move(name));
    const ComponentClass& rectangle = ComponentClass::Of<RectTransform>();
    // Settled before the first Attach, since the transform is chosen once here and a listed
    // component may need a rectangle.
    const bool hasRectangle =
        std::ranges::any_of(classes, [&](const ComponentClass* listed) { return listed->Needs(rectangle); });
    object->_transform =
        static_cast<Transform*>(&object->Attach(hasRectangle ? rectangle : ComponentClass::Of<Transform>()));
    // Link needs the owner that Attach has set, and RefreshActive needs the parent or scene that
    // Link sets.
    object->_transform->Link(parent);
    // Without a listed component nothing can wake before it is complete.
    object->RefreshActive();
    for (const ComponentClass* componentClass : classes) {
        // The rectangle is there already as the transform. Adding it again would give the object
        // two.
        if (componentClass != &rectangle) object->AddComponent(*componentClass);
    }
    return *object;
}

RectTransform& SceneObject::GetRectTransform() const {
    if (auto* rectangle = dynamic_cast<RectTransform*>(_transform)) return *rectangle;
    throw InvalidCastException(Name + " has no rectangle.");
}

Scene& SceneObject::GetScene() const { return *_transform->Root().Owner()._scene; }

// Does not call Refresh, so that Templates can fill in a copy's fields before anything wakes.
// Requirements are left to the caller.
Component& SceneObject::Attach(const ComponentClass& componentClass) {
    if (!componentClass.Create) throw InvalidOperationException(componentClass.Name + " cannot be made.");
    Owned<Component> component(componentClass.Create());
    component->_owner = this;
    component->_class = &componentClass;
    _components.push_back(std::move(component));
    return *_components.back();
}

// Missing requirements are added first, and theirs before them: if A needs B and B needs C, the
// order is C, B, A. A living component of a derived class meets a requirement too.
Component& SceneObject::AddComponent(const ComponentClass& componentClass) {
    for (const auto requirement : componentClass.Requirements) {
        const ComponentClass& required = *requirement();
        const auto isOne = [&required](const std::type_info* type) { return *type == *required.Type; };
        const bool hasIt = std::ranges::any_of(_components, [&](const auto& component) {
            const ComponentClass& its = component->Class();
            return component->IsAlive() && (isOne(its.Type) || std::ranges::any_of(its.Bases, isOne));
        });
        if (!hasIt) AddComponent(required);
    }
    Component& component = Attach(componentClass);
    component.Refresh();
    return component;
}

void SceneObject::SetActive(bool isActive) {
    if (_isActiveSelf == isActive) return;
    _isActiveSelf = isActive;
    RefreshActive();
}

// Hooks may add and remove components and children, or switch the object itself, so all is looked at anew each time.
void SceneObject::ForEachComponent(FunctionRef<void(Component&)> call) {
    // The size is read again each time, so a component that a hook adds at the end is still
    // reached in the same walk.
    for (std::size_t i = 0; i < _components.size(); ++i) {
        Component& component = *_components[i];
        if (component.IsAlive()) RunLogged([&] { call(component); }, &component);
    }
}

void SceneObject::RefreshActive() {
    const Transform* parent = _transform->_parent;
    const bool isActive = _isActiveSelf && (parent ? parent->Owner()._isActive : _scene->IsLive());
    if (isActive == _isActive) return;
    // Stored before the hooks run, because children work out their own state from it.
    _isActive = isActive;
    ForEachComponent([](Component& component) { component.Refresh(); });
    const std::vector<Transform*>& children = _transform->_children;
    // Stops when a hook has switched this object back, as the nested call has then dealt with the
    // children. Say B at index 1 of A, B, C takes A away: index 1 now holds C, so the walk
    // restarts at 0, where B returns at once, and goes on to C.
    for (std::size_t i = 0; _isActive == isActive && i < children.size();) {
        const Transform* child = children[i];
        child->Owner().RefreshActive();
        // Begins anew when a hook has taken children away, so that none is passed over.
        i = i < children.size() && children[i] == child ? i + 1 : 0;
    }
}

void SceneObject::Visit(Inactive inactive, FunctionRef<void(SceneObject&)> visit) const {
    if (!_isActive && inactive == Inactive::Skipped) return;
    visit(const_cast<SceneObject&>(*this));
    for (std::size_t i = 0; i < _transform->_children.size(); ++i) {
        _transform->_children[i]->Owner().Visit(inactive, visit);
    }
}

void SceneObject::LeaveAll(const Component* except) {
    ForEachComponent([except](Component& component) {
        if (&component != except) component.Leave();
    });
    const std::vector<Transform*>& children = _transform->_children;
    // Goes from the last child to the first. The inner check is needed because a hook may shorten
    // the list meanwhile.
    for (std::size_t i = children.size(); i-- > 0;) {
        if (i < children.size()) children[i]->Owner().LeaveAll(except);
    }
}

void SceneObject::Leave() {
    SetActive(false);
    // All hear of it while all are still there.
    LeaveAll();
    // A hook may have switched it on again, and nothing may run on after its end.
    if (_isActive) {
        Visit(Inactive::Included, [](SceneObject& object) {
            object.ForEachComponent([](Component& component) {
                if (component._isRunning) component.Stop();
            });
        });
    }
    // Takes the object off its parent's or scene's list, so nothing there points to it once it is
    // retired. Children need no Unlink, since Delete empties the whole list at once.
    _transform->Unlink();
    Delete();
}

void SceneObject::Delete() {
    for (const Transform* child : std::exchange(_transform->_children, {})) child->Owner().Delete();
    for (const auto& component : _components) component->EndLife();
    Object::Retire(this);
}

}
