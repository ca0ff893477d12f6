/*
 * Keeps a list of bindings and turns each request for a type into the one object behind a matching
 * binding, made on first demand. A lookup searches this container first and then its parent.
 * Creating an object runs its constructor, which can come back here for what it needs, so the
 * lists can grow in the middle of a loop. Finished bindings are recorded in the order made, and
 * disposal walks that record backwards.
 */
#include "Engine/Injection/Container.h"

#include "Engine/Core/Log.h"

namespace Nimb::Engine {

// With two values of the same type the first one answers for both parameters. Null sends the
// constructor argument on to the container.
void* FindGiven(const GivenArguments& given, TypeKey type) {
    const auto found = std::ranges::find(given, type, &GivenArgument::Type);
    return found == given.end() ? nullptr : found->Value;
}

const Binding::Contract* Binding::Find(TypeKey type) const {
    for (const Contract& contract : _contracts) {
        if (contract.Type == type) return &contract;
    }
    return nullptr;
}

Container::~Container() { Dispose(); }

Binding& Container::Add(std::string name, std::vector<Binding::Contract> contracts, Binding::Create create) {
    _bindings.push_back(std::make_unique<Binding>(std::move(name), std::move(contracts), std::move(create)));
    return *_bindings.back();
}

// The type is null where the requested class is only declared, since typeid needs its definition.
void Container::ThrowUnbound(const std::type_info* type, InternedText id) {
    const std::string name = type ? TypeName(*type) : "a type that is only declared here";
    throw KeyNotFoundException("Nothing is bound to " + name +
                               (id.IsNull() ? "." : " under the id \"" + id.String() + "\"."));
}

void* Container::Find(TypeKey type, InternedText id) {
    // Needs no binding, so a child hands out itself and not its parent.
    if (type == KeyOf<Container>() && id.IsNull()) return this;
    Binding* found = nullptr;
    for (const auto& binding : _bindings) {
        // Ids must be equal, so a plain request for a Bell passes over one bound under "Great".
        if (binding->_id != id || !binding->Find(type)) continue;
        if (found)
            throw InvalidOperationException(found->_name + " and " + binding->_name + " answer the same request.");
        found = binding.get();
    }
    // Made after the loop, because a constructor may add bindings and would invalidate the
    // iteration.
    if (found) return Instance(*found, *found->Find(type));
    return _parent ? _parent->Find(type, id) : nullptr;
}

std::vector<void*> Container::FindAll(TypeKey type) {
    std::vector<void*> all;
    // Making one may add further bindings.
    for (std::size_t i = 0; i < _bindings.size(); ++i) {
        // The reference outlasts growth of the list, which moves the pointers and not the
        // bindings.
        Binding& binding = *_bindings[i];
        const auto* contract = binding._id.IsNull() ? binding.Find(type) : nullptr;
        if (contract) all.push_back(Instance(binding, *contract));
    }
    // Adds to the own results, whereas Find stops at the nearest container that has an answer.
    if (_parent) {
        for (void* found : _parent->FindAll(type)) all.push_back(found);
    }
    return all;
}

bool Container::HasBinding(TypeKey type, BindingScope scope) const {
    for (const auto& binding : _bindings) {
        if (binding->_id.IsNull() && binding->Find(type)) return true;
    }
    return scope == BindingScope::OwnAndParents && _parent && _parent->HasBinding(type, scope);
}

void* Container::Instance(Binding& binding, const Binding::Contract& contract) {
    if (!binding._instance) Create(binding);
    // The stored pointer is that of the concrete class. The cast moves it to the requested base,
    // which may lie at another address.
    return contract.Cast(binding._instance.get());
}

void Container::Create(Binding& binding) {
    // A constructor that leads back to its own binding finds the flag still set here.
    if (binding._isBeingMade) throw InvalidOperationException(binding._name + " needs itself.");
    binding._isBeingMade = true;
    try {
        binding._instance = binding._create(*this, binding._arguments);
    } catch (const KeyNotFoundException& error) {
        binding._isBeingMade = false;
        // Each service on the way out adds its sentence, which gives the chain from the missing
        // type up to the first request.
        throw KeyNotFoundException(error.Message() + " " + binding._name + " needs it.");
    } catch (...) {
        binding._isBeingMade = false;
        throw;
    }
    binding._isBeingMade = false;
    // What the constructor asked for is finished and recorded by now, so needs stand before those
    // who need them.
    _made.push_back(&binding);
    void* object = binding._instance.get();
    if (const auto* hook = binding.Find(KeyOf<ITickable>())) {
        _tickables.push_back(static_cast<ITickable*>(hook->Cast(object)));
    }
    if (const auto* hook = binding.Find(KeyOf<ILateTickable>())) {
        _lateTickables.push_back(static_cast<ILateTickable*>(hook->Cast(object)));
    }
    if (binding._onInstantiated) binding._onInstantiated(object);
}

void Container::Start() {
    if (std::exchange(_isStarted, true)) return;
    const TypeKey hooks[] = {KeyOf<ITickable>(), KeyOf<ILateTickable>(), KeyOf<IDisposable>()};
    // By index, so that bindings added while creating are visited too.
    for (std::size_t i = 0; i < _bindings.size(); ++i) {
        Binding& binding = *_bindings[i];
        const bool isHooked = std::ranges::any_of(hooks, [&](TypeKey hook) { return binding.Find(hook) != nullptr; });
        if ((binding._isEager || isHooked) && !binding._instance) Create(binding);
    }
}

// Ticks may make further services, which are ticked from the next frame on.
void Container::Tick() {
    const std::size_t count = _tickables.size();
    for (std::size_t i = 0; i < count && i < _tickables.size(); ++i) RunLogged([&] { _tickables[i]->Tick(); });
}

void Container::LateTick() {
    const std::size_t count = _lateTickables.size();
    // The second check ends the loop when a service disposes the container and so empties the
    // list.
    for (std::size_t i = 0; i < count && i < _lateTickables.size(); ++i) {
        RunLogged([&] { _lateTickables[i]->LateTick(); });
    }
}

void Container::Dispose() {
    _tickables.clear();
    _lateTickables.clear();
    // Taken out first, so that a further call, such as the one from the destructor, does not
    // dispose the same services again.
    const std::vector<Binding*> made = std::exchange(_made, {});
    for (auto binding = made.rbegin(); binding != made.rend(); ++binding) {
        const auto* hook = (*binding)->Find(KeyOf<IDisposable>());
        if (!hook) continue;
        auto* disposable = static_cast<IDisposable*>(hook->Cast((*binding)->_instance.get()));
        RunLogged([&] { disposable->Dispose(); });
    }
    // A second pass, because a service may still use others in its Dispose. No object is let go
    // before all hooks have run.
    for (auto binding = made.rbegin(); binding != made.rend(); ++binding) (*binding)->_instance.reset();
}

void Container::ResolveEverything() {
    for (std::size_t i = 0; i < _bindings.size(); ++i) {
        if (!_bindings[i]->_instance) Create(*_bindings[i]);
    }
}

}
