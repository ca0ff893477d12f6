#pragma once

#include <string>
#include <type_traits>
#include <typeinfo>

#include "Base/Types/Fwd.h"
#include "Engine/Core/InternedText.h"
#include "Engine/Core/Object.h"

namespace Nimb::Base {

// Who asks for something that several may ask for, such as a hidden camera: an object, mostly the asking one itself, or
// a text. Two objects are two owners, however alike they are. It may outlive the object.
class FlagOwner {
public:
    template <class T>
        requires std::is_class_v<T> && (!std::is_convertible_v<const T&, std::string_view>) &&
                     (!std::is_same_v<T, FlagOwner>)
    FlagOwner(const T& object) : _address(AddressOf(object)), _type(&typeid(object)) {
        if constexpr (std::is_base_of_v<Object, T>) _object = &object;
    }
    template <class T>
        requires std::is_class_v<T>
    FlagOwner(const T* object) : FlagOwner(*object) {}
    FlagOwner(std::string_view text) : _text(text) {}
    FlagOwner(const char* text) : _text(text) {}

    bool operator==(const FlagOwner& other) const { return _address == other._address && _text == other._text; }
    // The text itself, or the name of the object's type.
    std::string ToString() const;
    std::string TypeName() const;

    // While the object is alive.
    const Object* Context() const { return _object; }
    std::string Describe() const { return _object ? _object->ToString() : ToString(); }

private:
    // That of the whole object, whichever of its bases asks.
    template <class T>
    static const void* AddressOf(const T& object) {
        if constexpr (std::is_polymorphic_v<T>) {
            return dynamic_cast<const void*>(&object);
        } else {
            return &object;
        }
    }

    const void* _address = nullptr;
    const std::type_info* _type = nullptr;
    const Object* _object = nullptr;
    InternedText _text;
};

}
