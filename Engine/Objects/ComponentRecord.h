#pragma once

#include <type_traits>
#include <utility>

#include "Engine/Objects/ComponentClass.h"

// Each component class says once what it consists of:
//     void UIShopPresenter::Describe(ComponentRecord<UIShopPresenter>& record) {
//         using Self = UIShopPresenter;
//         record.Extends<UIPanel>();
//         record.Fields<&Self::_titleText, &Self::_buyButton>();
//         record.Injects<&Self::_popupOpener, &Self::_shopTable>();
//         record.Operations<&Self::HandleOnClickBuy>();
//     }
namespace Nimb::Engine {

template <class T>
class ComponentRecord : public Record<T> {
public:
    explicit ComponentRecord(ComponentClass& described, std::ptrdiff_t offset = 0)
        : Record<T>(described.Fields, offset), _class(described), _offset(offset) {}

    // All that the base class describes.
    template <class Base>
    void Extends() {
        _class.Bases.push_back(&typeid(Base));
        ComponentRecord<Base> base(_class, _offset + Record<T>::template BaseOffset<Base>());
        Base::Describe(base);
    }

    // The object gets a component of that class as well.
    template <class Other>
    void Requires() {
        _class.Requirements.push_back([] { return &ComponentClass::Of<Other>(); });
    }

    // Templates, animations and native messages may call it by this name.
    template <class Owner, class... Parameter>
    ComponentOperation& Operation(std::string name, void (Owner::*operation)(Parameter...)) {
        static_assert(sizeof...(Parameter) <= 1, "An operation that is called by name takes one argument at most.");
        ComponentOperation& added =
            _class.AddOperation(std::move(name), [operation](Component& component, const OperationArgument& argument) {
                Owner& owner = dynamic_cast<Owner&>(component);
                (owner.*operation)(ArgumentAs<std::remove_cvref_t<Parameter>>(argument)...);
            });
        ((added.Parameter = &typeid(Parameter)), ...);
        return added;
    }

    // Several by their own names.
    template <auto... Handlers>
    void Operations() {
        (Operation(std::string(MemberName<Handlers>()), Handlers), ...);
    }

    // Filled from the container: a pointer to a service, or one of the requests of Engine/Injection/Argument.h.
    template <class Owner, class Service>
    void Inject(Service* Owner::* field) {
        _class.AddInjection([field](Component& component, const ConstructorArgument<void>& argument) {
            Service& service = argument;
            dynamic_cast<Owner&>(component).*field = &service;
        });
    }
    template <class Owner, class Request>
        requires IsRequest<Request>
    void Inject(Request Owner::* field) {
        _class.AddInjection([field](Component& component, const ConstructorArgument<void>& argument) {
            dynamic_cast<Owner&>(component).*field = static_cast<Request>(argument);
        });
    }
    template <auto... Members>
    void Injects() {
        (Inject(Members), ...);
    }
    // Called once, behind the fields, with all that it asks for.
    template <class Owner, class... Parameter>
    void Construct(void (Owner::*construct)(Parameter...)) {
        _class.AddInjection([construct](Component& component, const ConstructorArgument<void>& argument) {
            (dynamic_cast<Owner&>(component).*construct)(static_cast<Parameter>(argument)...);
        });
    }

private:
    template <class Parameter>
    static Parameter ArgumentAs(const OperationArgument& argument) {
        if constexpr (std::is_same_v<Parameter, bool>) {
            return std::get<int>(argument) != 0;
        } else if constexpr (std::is_pointer_v<Parameter>) {
            return dynamic_cast<Parameter>(std::get<Handle<Object>>(argument).Get());
        } else {
            return std::get<Parameter>(argument);
        }
    }

    ComponentClass& _class;
    std::ptrdiff_t _offset;
};

// A class without a description of its own has that of its base.
template <class T, class Described>
void DescribeComponent(ComponentClass& described, void (*describe)(ComponentRecord<Described>&)) {
    if constexpr (!std::is_same_v<T, Described>) described.Bases.push_back(&typeid(Described));
    const auto* whole = reinterpret_cast<T*>(alignof(T) * 64);
    const auto* part = static_cast<const Described*>(whole);
    ComponentRecord<Described> record(described,
                                      reinterpret_cast<const char*>(part) - reinterpret_cast<const char*>(whole));
    describe(record);
}

template <class T>
const ComponentClass& ComponentClass::Of() {
    static const ComponentClass described = [] {
        ComponentClass made;
        made.Name = TypeName<T>();
        made.Type = &typeid(T);
        if constexpr (std::is_default_constructible_v<T>) made.Create = []() -> Component* { return new T(); };
        made.HasUpdate = !std::is_same_v<decltype(&T::OnUpdate), void (Component::*)()>;
        made.HasFixedUpdate = !std::is_same_v<decltype(&T::OnFixedUpdate), void (Component::*)()>;
        made.HasLateUpdate = !std::is_same_v<decltype(&T::OnLateUpdate), void (Component::*)()>;
        if constexpr (requires { &T::Describe; }) DescribeComponent<T>(made, &T::Describe);
        return made;
    }();
    return described;
}

}
