#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "Engine/Core/Object.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Component.h"
#include "Engine/Records/Record.h"

namespace Nimb::Engine {

// What a template, an animation or a native message passes to an operation that it calls by name.
using OperationArgument = std::variant<std::monostate, int, float, std::string, Handle<Object>>;

struct ComponentOperation {
    using Function = std::function<void(Component&, const OperationArgument&)>;

    std::string Name;
    Function Call;
    // Null for an operation that takes nothing.
    const std::type_info* Parameter = nullptr;
    Engine::Notes Notes = {};

    // Adds notes, each of a class of its own.
    template <class... Note>
    void With(Note... notes) {
        (Notes.Add(std::move(notes)), ...);
    }
};

// All that is known of a class of components, from its one description.
struct ComponentClass {
    using Injection = std::function<void(Component&, const ConstructorArgument<void>&)>;

    std::string Name;
    const std::type_info* Type = nullptr;
    Component* (*Create)() = nullptr;
    // The classes whose descriptions it extends, the nearest first.
    std::vector<const std::type_info*> Bases;
    RecordType Fields;
    std::vector<ComponentOperation> Operations;
    std::vector<Injection> Injections;
    // Classes that its object must have as well. They are added before it.
    std::vector<const ComponentClass* (*)()> Requirements;
    // Which hooks the class overrides; the frame loop passes by the others.
    bool HasUpdate = false;
    bool HasFixedUpdate = false;
    bool HasLateUpdate = false;

    ComponentOperation& AddOperation(std::string name, ComponentOperation::Function call);
    void AddInjection(Injection injection);

    // Null when there is none of that name.
    const ComponentOperation* FindOperation(std::string_view name) const;
    // True for itself, and for what it requires and those require in turn.
    bool Needs(const ComponentClass& other) const;
    void Inject(Component& component, Container& container, const GivenArguments& given = {}) const;

    template <class T>
    static const ComponentClass& Of();
    // Among those that are registered; by the name without its namespace.
    static const ComponentClass* Find(std::string_view name);
    static const ComponentClass* Find(const std::type_info& type);
    static std::vector<const ComponentClass*> All();
    static void Register(const ComponentClass& componentClass);
};

// Lets templates name a class. Stands in the class's source file:
//     const RegisterComponent<UILevelUpPresenter> registered;
template <class T>
struct RegisterComponent {
    RegisterComponent() { ComponentClass::Register(ComponentClass::Of<T>()); }
};

}
