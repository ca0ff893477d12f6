#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Injection/Argument.h"

namespace Nimb::Engine {

// One object and the types that it answers for.
class Binding {
public:
    struct Contract {
        TypeKey Type;
        void* (*Cast)(void* object);
    };
    using Create = std::function<std::shared_ptr<void>(Container&, const GivenArguments&)>;

    Binding(std::string name, std::vector<Contract> contracts, Create create)
        : _name(std::move(name)), _contracts(std::move(contracts)), _create(std::move(create)) {}

    // From now on only requests with this id find it.
    Binding& WithId(InternedText id) {
        _id = id;
        return *this;
    }
    // Constructor parameters of these types take these values. They are copied; pass std::ref for objects.
    template <class... Values>
    Binding& WithArguments(Values... values) {
        (AddArgument(std::move(values)), ...);
        return *this;
    }
    // Created when the container starts, even if nobody asks for it.
    Binding& Eager() {
        _isEager = true;
        return *this;
    }
    template <class T>
    Binding& OnInstantiated(std::function<void(T&)> callback) {
        _onInstantiated = [callback = std::move(callback)](void* object) { callback(*static_cast<T*>(object)); };
        return *this;
    }

private:
    friend class Container;

    template <class Value>
    void AddArgument(Value value) {
        auto kept = std::make_shared<Value>(std::move(value));
        _arguments.push_back({KeyOf<Value>(), kept.get()});
        _argumentOwners.push_back(std::move(kept));
    }
    template <class Value>
    void AddArgument(std::reference_wrapper<Value> value) {
        _arguments.push_back({KeyOf<Value>(), const_cast<std::remove_const_t<Value>*>(&value.get())});
    }

    const Contract* Find(TypeKey type) const;

    std::string _name;
    std::vector<Contract> _contracts;
    Create _create;
    InternedText _id;
    GivenArguments _arguments;
    std::vector<std::shared_ptr<void>> _argumentOwners;
    std::function<void(void*)> _onInstantiated;
    std::shared_ptr<void> _instance;
    bool _isEager = false;
    bool _isBeingMade = false;
};

}
