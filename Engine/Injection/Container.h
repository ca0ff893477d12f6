#pragma once

#include <memory>
#include <string_view>
#include <utility>
#include <vector>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Object.h"
#include "Engine/Core/TypeName.h"
#include "Engine/Injection/Binding.h"
#include "Engine/Injection/Hooks.h"

// A service says in its one constructor what it needs, and in Interfaces what it answers for:
//     class PopupOpener : public Object, public IPopupOpener {
//     public:
//         using Interfaces = Types<IPopupOpener>;
//         PopupOpener(PopupStack& stack, const Clock& clock, Optional<ILoadingFlag> loading);
//     };
// An installer binds it, container.BindInterfacesSingle<PopupOpener>(), and the first request makes the one instance.
// One that needs a lot may ask for a plain struct of it all, PopupOpener::Services, which nobody has to bind.
namespace Nimb::Engine {

enum class BindingScope { Own, OwnAndParents };

template <class T>
consteval bool IsServicesOfClass() {
    return std::string_view(__PRETTY_FUNCTION__).ends_with("::Services]");
}

class Container : public Object {
public:
    // Parents outlive their children.
    explicit Container(Container* parent = nullptr) : _parent(parent) {
        if (parent) SetLifetime(parent->GetLifetime());
    }
    ~Container() override;

    // Answers for T alone.
    template <class T>
    Binding& BindSingle() {
        return Add(TypeName<T>(), {ContractOf<T, T>()}, Maker<T>());
    }
    // Answers for the interfaces of T, not for T.
    template <class T>
    Binding& BindInterfacesSingle() {
        return Add(TypeName<T>(), InterfacesOf<T>(typename T::Interfaces()), Maker<T>());
    }
    template <class T>
    Binding& BindInterfacesAndSelfSingle() {
        return Add(TypeName<T>(), SelfAndInterfacesOf<T>(), Maker<T>());
    }

    // The same for an object that is there already and belongs to somebody else.
    template <class T>
    Binding& BindSingle(T& instance) {
        return Add(TypeName<T>(), {ContractOf<T, T>()}, Given(instance));
    }
    template <class T>
    Binding& BindInterfacesSingle(T& instance) {
        return Add(TypeName<T>(), InterfacesOf<T>(typename T::Interfaces()), Given(instance));
    }
    template <class T>
    Binding& BindInterfacesAndSelfSingle(T& instance) {
        return Add(TypeName<T>(), SelfAndInterfacesOf<T>(), Given(instance));
    }
    // The same for an object that is there already and belongs to the container from now on.
    template <class T>
    Binding& BindSingle(std::shared_ptr<T> instance) {
        return Add(TypeName<T>(), {ContractOf<T, T>()}, Kept(std::move(instance)));
    }
    template <class T>
    Binding& BindInterfacesAndSelfSingle(std::shared_ptr<T> instance) {
        return Add(TypeName<T>(), SelfAndInterfacesOf<T>(), Kept(std::move(instance)));
    }
    // A copy that belongs to the container.
    template <class T>
    Binding& BindValue(T value) {
        auto kept = std::make_shared<T>(std::move(value));
        return Add(TypeName<T>(), {ContractOf<T, T>()}, [kept](Container&, const GivenArguments&) { return kept; });
    }
    // What a getter finds in another service, asked for once.
    template <class Contract, class Source>
    Binding& BindResolveSingle(std::function<Contract&(Source&)> getter) {
        return Add(TypeName<Contract>(), {ContractOf<Contract, Contract>()},
                   [getter = std::move(getter)](Container& container, const GivenArguments&) {
                       return Unowned(getter(container.Resolve<Source>()));
                   });
    }
    // Makes the object by hand.
    template <class T>
    Binding& BindFactory(std::function<Owned<T>(Container&)> make) {
        return Add(TypeName<T>(), {ContractOf<T, T>()}, [make = std::move(make)](Container& container, const auto&) {
            std::shared_ptr<T> made = make(container);
            made->SetLifetime(container.GetLifetime());
            return std::shared_ptr<void>(std::move(made));
        });
    }

    // For types that are known only at run time.
    Binding& Add(std::string name, std::vector<Binding::Contract> contracts, Binding::Create create);

    // The nearest binding wins. Throws a KeyNotFoundException when there is none, an InvalidOperationException when the
    // nearest container has several, or when services need each other in a circle.
    template <class T>
    T& Resolve(InternedText id = {}) {
        if constexpr (IsServicesOfClass<T>()) {
            // Those of a parent hold the parent's services, some of which may be bound anew here.
            if (!HasBinding<T>(BindingScope::Own)) BindSingle<T>();
        }
        if (T* found = TryResolve<T>(id)) return *found;
        ThrowUnbound(TypeInfoOf<T>(), id);
    }
    // Null when there is none.
    template <class T>
    T* TryResolve(InternedText id = {}) {
        return static_cast<T*>(Find(KeyOf<T>(), id));
    }
    template <class T>
    std::vector<T*> ResolveAll() {
        std::vector<T*> all;
        for (void* found : FindAll(KeyOf<T>())) all.push_back(static_cast<T*>(found));
        return all;
    }
    template <class T>
    bool HasBinding(BindingScope scope = BindingScope::OwnAndParents) const {
        return HasBinding(KeyOf<T>(), scope);
    }

    // Makes an object that the caller owns. Constructor parameters take the given values where their types match.
    template <class T, class... Values>
    Owned<T> Instantiate(Values&... values) {
        const GivenArguments given{{KeyOf<Values>(), const_cast<std::remove_const_t<Values>*>(&values)}...};
        return Owned<T>(MakeObject<T>(*this, given));
    }

    // Creates all eager and hooked services.
    void Start();
    void Tick();
    void LateTick();
    // Disposes the services and lets go of them, the youngest first.
    void Dispose();
    // Creates everything that is bound, so that a missing binding shows.
    void ResolveEverything();

    Container* Parent() const { return _parent; }

private:
    template <class Made>
    friend class ConstructorArgument;

    template <class T, class Contract>
    static Binding::Contract ContractOf() {
        return {KeyOf<Contract>(),
                [](void* object) -> void* { return static_cast<Contract*>(static_cast<T*>(object)); }};
    }
    template <class T, class... Interface>
    static std::vector<Binding::Contract> InterfacesOf(Types<Interface...>) {
        return {ContractOf<T, Interface>()...};
    }
    template <class T>
    static std::vector<Binding::Contract> SelfAndInterfacesOf() {
        auto contracts = InterfacesOf<T>(typename T::Interfaces());
        contracts.insert(contracts.begin(), ContractOf<T, T>());
        return contracts;
    }

    template <class T>
    static std::shared_ptr<void> Unowned(T& object) {
        return {std::shared_ptr<void>(), const_cast<std::remove_const_t<T>*>(&object)};
    }
    template <class T>
    static Binding::Create Given(T& instance) {
        return [&instance](Container&, const GivenArguments&) { return Unowned(instance); };
    }
    // Handed on to the binding, so that it goes with the other services.
    template <class T>
    static Binding::Create Kept(std::shared_ptr<T> instance) {
        return [instance = std::move(instance)](Container&, const GivenArguments&) mutable {
            return std::shared_ptr<void>(std::exchange(instance, nullptr));
        };
    }
    template <class T>
    static Binding::Create Maker() {
        return [](Container& container, const GivenArguments& given) {
            if constexpr (std::is_base_of_v<Object, T>) {
                T* const made = MakeObject<T>(container, given);
                return std::shared_ptr<void>(std::shared_ptr<Object>(static_cast<Object*>(made), Retirement()), made);
            } else {
                return std::shared_ptr<void>(std::shared_ptr<T>(Make<T>(container, given)));
            }
        };
    }

    static constexpr std::size_t mostParameters = 24;

    // Finds the number of parameters by trying. A plain struct also takes fewer values than it has members, so it gets
    // the requests at its end as well.
    template <class T, std::size_t Count = 0>
    static T* Make(Container& container, const GivenArguments& given) {
        static_assert(Count <= mostParameters, "The service has no public constructor that a container can call.");
        if constexpr (!TakesArguments<T, Count>()) {
            return Make<T, Count + 1>(container, given);
        } else if constexpr (std::is_aggregate_v<T> && TakesArguments<T, Count, RequestArgument>()) {
            return Make<T, Count + 1>(container, given);
        } else {
            return [&]<std::size_t... Index>(std::index_sequence<Index...>) {
                return new T((static_cast<void>(Index), ConstructorArgument<T>(container, given))...);
            }(std::make_index_sequence<Count>());
        }
    }

    struct RequestArgument {
        template <class Request>
            requires IsRequest<Request>
        operator Request() const;
    };
    template <class T, std::size_t Count, class... Last>
    static constexpr bool TakesArguments() {
        return []<std::size_t... Index>(std::index_sequence<Index...>) {
            return requires {
                new T((static_cast<void>(Index), std::declval<ConstructorArgument<T>>())..., Last()...);
            };
        }(std::make_index_sequence<Count>());
    }

    template <class T>
    static T* MakeObject(Container& container, const GivenArguments& given) {
        T* const made = Make<T>(container, given);
        made->SetLifetime(container.GetLifetime());
        return made;
    }

    // Null for a type that is only declared.
    template <class T>
    static const std::type_info* TypeInfoOf() {
        if constexpr (requires { sizeof(T); }) {
            return &typeid(T);
        } else {
            return nullptr;
        }
    }
    [[noreturn]] static void ThrowUnbound(const std::type_info* type, InternedText id);

    void* Find(TypeKey type, InternedText id);
    std::vector<void*> FindAll(TypeKey type);
    bool HasBinding(TypeKey type, BindingScope scope) const;
    void* Instance(Binding& binding, const Binding::Contract& contract);
    void Create(Binding& binding);

    Container* _parent;
    std::vector<std::unique_ptr<Binding>> _bindings;
    // In the order in which they were made.
    std::vector<Binding*> _made;
    std::vector<ITickable*> _tickables;
    std::vector<ILateTickable*> _lateTickables;
    bool _isStarted = false;
};

template <class T>
T& Later<T>::operator*() const {
    return container->Resolve<T>();
}

template <class Made>
template <class T>
    requires(!std::is_same_v<std::remove_cv_t<T>, Made> && !IsRequest<std::remove_cv_t<T>>)
ConstructorArgument<Made>::operator T&() const {
    if (void* given = FindGiven(_given, KeyOf<T>())) return *static_cast<T*>(given);
    return _container.Resolve<std::remove_cv_t<T>>();
}

template <class Made>
template <class Request>
    requires IsRequest<Request>
ConstructorArgument<Made>::operator Request() const {
    if constexpr (requires { Request::GetId(); }) {
        return {&_container.Resolve<typename Request::Target>(Request::GetId())};
    } else if constexpr (requires(Request request) { request.container; }) {
        return {&_container};
    } else if constexpr (requires(Request request) { request.targets; }) {
        return {_container.ResolveAll<std::remove_pointer_t<typename decltype(Request::targets)::value_type>>()};
    } else {
        return {_container.TryResolve<std::remove_pointer_t<decltype(Request::target)>>()};
    }
}

}
