/*
 * Puts the logger's tag before each message and hands it to the engine's Log. The ready-made
 * messages fill in their sentence and go through the one-argument Error, so they appear at error
 * level and without a context object. They only report: control returns to the caller, who must
 * deal with the failure itself.
 */
#include "Base/Types/DebugLogger.h"

#include <fmt/format.h>

#include "Engine/Core/Log.h"

namespace Nimb::Base {

namespace {

// The tag "Scheduler" and the message "Ready" give "[Scheduler] Ready".
std::string Tagged(std::string_view tag, std::string_view message) { return fmt::format("[{}] {}", tag, message); }

}

void DebugLogger::Info(const Object* context, std::string_view message) const {
    Log::Info(Tagged(_tag, message), context);
}
void DebugLogger::Warning(const Object* context, std::string_view message) const {
    Log::Warning(Tagged(_tag, message), context);
}
// The one-argument Error ends here too, with a null context.
void DebugLogger::Error(const Object* context, std::string_view message) const {
    Log::Error(Tagged(_tag, message), context);
}
// Passes on the exception alone, so this line does not carry the tag.
void DebugLogger::Exception(const std::exception_ptr& exception) const { Log::Exception(exception); }

void DebugLogger::ShouldNotBeNull(std::string_view name) const {
    Error(fmt::format("주어진 인자가 null 이여서는 안 됩니다: name={}", name));
}
void DebugLogger::ShouldNotBeNull(const std::type_info& type) const {
    Error(fmt::format("주어진 인자가 null 이여서는 안 됩니다: type={}", TypeName(type)));
}
void DebugLogger::IndexOutOfRange(int index) const { Error(fmt::format("인덱스가 범위를 넘어갔습니다: {}", index)); }
// For callers that know the length: index 5 in a list of 5 reads "index=5 length=5", which shows
// an overrun by one at once.
void DebugLogger::IndexOutOfRange(int index, int length) const {
    Error(fmt::format("Index out of range: index={} length={}", index, length));
}
void DebugLogger::NotImplementedMethod(std::string_view methodName) const {
    Error(fmt::format("아직 구현되지 않은 메소드입니다: {}", methodName));
}
void DebugLogger::NotYetInitialized() const { Error("Not yet initialized."); }
void DebugLogger::NotYetInitialized(std::string_view name) const {
    Error(fmt::format("Not yet initialized: {}", name));
}
void DebugLogger::AlreadyInitialized() const { Error("Already initialized."); }
void DebugLogger::ResourceNotExists(std::string_view path) const {
    Error(fmt::format("주어진 경로에 리소스가 없습니다: {}", path));
}
void DebugLogger::CollectionIsEmpty(std::string_view name) const {
    Error(fmt::format("Collection is empty: {}", name));
}
void DebugLogger::TransformParentNotFound(std::string_view transformName) const {
    Error(fmt::format("Transform parent not found: transform={}", transformName));
}
void DebugLogger::TransformChildNotFound(std::string_view parentName, std::string_view childName) const {
    Error(fmt::format("Transform child not found: parentName={} childName={}", parentName, childName));
}
void DebugLogger::FileNotExists(std::string_view path) const {
    Error(fmt::format("파일을 찾지 못 했습니다: {}", path));
}
// Shows the refused text beside the full type name, whereas ShouldNotBeNull uses TypeName.
void DebugLogger::ParseFailed(std::string_view text, const std::type_info& type) const {
    Error(fmt::format("파싱에 실패했습니다: str={} type={}", text, FullTypeName(type)));
}
// Logged as an error like the others, although its text speaks of going on with a fallback.
void DebugLogger::FallbackDependency(std::string_view typeName) const {
    Error(fmt::format("바인딩이 없어 폴백합니다: {}", typeName));
}

}
