/*
 * Provides the logger that classes keep under their own tag, and LogText, which turns values into
 * text for it. The templates build their message here, since the type comes from the caller, and
 * pass it to Error; the plain messages are defined in the source file. The overload decides
 * whether something is written: Info and Warning write only with a context argument in front,
 * while Error writes with or without one.
 */
#pragma once

#include <exception>
#include <string>
#include <string_view>
#include <type_traits>

#include "Base/Types/Fwd.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/TypeName.h"

namespace Nimb::Base {

// How log lines show keys, numbers, enumerators and texts.
template <class T>
std::string LogText(const T& value) {
    // Asked first, so a type with its own ToString decides how it looks. The branches not taken
    // are never compiled for T, which lets one function serve types that share no conversion.
    if constexpr (requires { value.ToString(); }) {
        return value.ToString();
    } else if constexpr (std::is_enum_v<T>) {
        return EnumName(value);
    } else if constexpr (std::is_arithmetic_v<T>) {
        // A bool shows as 1 or 0 and a char as its number, so 'a' reads 97.
        return std::to_string(value);
    } else {
        // Whatever is left must convert to std::string, or the call does not compile.
        return std::string(value);
    }
}

// Writes to the engine's log under the name of the class that owns it: "[Scheduler] Not yet initialized."
class DebugLogger {
public:
    // The tag must outlive the logger.
    constexpr explicit DebugLogger(std::string_view tag) : _tag(tag) {}

    // The context may be null, as the one-argument Error shows, but passing it is what selects
    // this writing overload.
    void Info(const Object* context, std::string_view message) const;
    void Warning(const Object* context, std::string_view message) const;
    void Error(std::string_view message) const { Error(nullptr, message); }
    void Error(const Object* context, std::string_view message) const;
    void Exception(const std::exception_ptr& exception) const;

    // Takes the name of the argument; the overload below takes its type, for callers that have
    // only a typeid.
    void ShouldNotBeNull(std::string_view name) const;
    void ShouldNotBeNull(const std::type_info& type) const;
    void IndexOutOfRange(int index) const;
    void IndexOutOfRange(int index, int length) const;
    void NotImplementedMethod(std::string_view methodName) const;
    void NotYetInitialized() const;
    void NotYetInitialized(std::string_view name) const;
    void AlreadyInitialized() const;
    void ResourceNotExists(std::string_view path) const;
    void CollectionIsEmpty(std::string_view name) const;
    void TransformParentNotFound(std::string_view transformName) const;
    void TransformChildNotFound(std::string_view parentName, std::string_view childName) const;
    void FileNotExists(std::string_view path) const;
    void ParseFailed(std::string_view text, const std::type_info& type) const;
    void FallbackDependency(std::string_view typeName) const;

    // The key is turned into text by LogText, so keys, enumerators, numbers and strings all work.
    template <class Key>
    void KeyAlreadyExists(const Key& key, const Object* context = nullptr) const {
        Error(context, "주어진 키가 이미 존재합니다: " + LogText(key));
    }
    template <class Key>
    void KeyNotFound(const Key& key) const {
        Error("주어진 키에 해당하는 값을 찾지 못했습니다: " + LogText(key) + " (" + TypeName<Key>() + ")");
    }
    // Nothing here lets the compiler deduce Component, so the caller has to name it in angle
    // brackets.
    template <class Component>
    void ComponentNotAttached() const {
        Error("Component not attached: " + TypeName<Component>());
    }
    template <class T>
    void CaseNotHandled(const T& value) const {
        Error("처리되지 않은 케이스입니다: " + LogText(value) + " " + TypeName<T>());
    }
    template <class Enum>
    void EnumNotDefined(Enum value) const {
        Error("Enum not defined: " + LogText(value));
    }

    // Traces for a developer's eyes. They mark where to look and cost players nothing.
    void Info(std::string_view) const {}
    // Warning("text") lands here and writes nothing, whereas Warning(nullptr, "text") is logged.
    void Warning(std::string_view) const {}
    // A false condition neither logs nor stops anything, so code after it cannot rely on the
    // condition. The caller still evaluates the arguments.
    void Assert(bool, std::string_view) const {}
    void MissingDependency(std::string_view) const {}
    void RpcException(const std::exception&) const {}
    template <class... Arguments>
    void InfoList(const Arguments&...) const {}
    template <class... Arguments>
    void InfoMethod(const Arguments&...) const {}
    template <class... Arguments>
    void InfoMethodWithFrame(const Arguments&...) const {}

private:
    std::string_view _tag;
};

}
