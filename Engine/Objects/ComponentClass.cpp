#include "Engine/Objects/ComponentClass.h"

#include <algorithm>

namespace Nimb::Engine {

namespace {

std::vector<const ComponentClass*>& Registry() {
    static std::vector<const ComponentClass*> classes;
    return classes;
}

}

ComponentOperation& ComponentClass::AddOperation(std::string name, ComponentOperation::Function call) {
    return Operations.emplace_back(ComponentOperation{std::move(name), std::move(call)});
}

void ComponentClass::AddInjection(Injection injection) { Injections.push_back(std::move(injection)); }

const ComponentOperation* ComponentClass::FindOperation(std::string_view name) const {
    // A class may describe an operation of its base anew.
    const auto found = std::find_if(Operations.rbegin(), Operations.rend(),
                                    [&](const ComponentOperation& operation) { return operation.Name == name; });
    return found == Operations.rend() ? nullptr : &*found;
}

bool ComponentClass::Needs(const ComponentClass& other) const {
    return this == &other ||
           std::ranges::any_of(Requirements, [&](const auto requirement) { return requirement()->Needs(other); });
}

void ComponentClass::Inject(Component& component, Container& container, const GivenArguments& given) const {
    component.SetLifetime(container.GetLifetime());
    for (const auto& inject : Injections) inject(component, ConstructorArgument<void>(container, given));
}

const ComponentClass* ComponentClass::Find(std::string_view name) {
    const auto found = std::ranges::find(Registry(), name, &ComponentClass::Name);
    return found == Registry().end() ? nullptr : *found;
}

const ComponentClass* ComponentClass::Find(const std::type_info& type) {
    const auto found = std::ranges::find_if(Registry(), [&](const auto* known) { return *known->Type == type; });
    return found == Registry().end() ? nullptr : *found;
}

std::vector<const ComponentClass*> ComponentClass::All() { return Registry(); }

void ComponentClass::Register(const ComponentClass& componentClass) { Registry().push_back(&componentClass); }

}
