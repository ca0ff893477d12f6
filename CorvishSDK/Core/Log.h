#pragma once

#include <string_view>

#include "Engine/Core/Format.h"
#include "Engine/Core/Fwd.h"

// The log of the SDK, which can be silenced apart from that of the game.
namespace Nimb::CorvishSDK::Log {

// Whether information is written. At first it is, except in what players get.
bool DebugLogEnabled();
void SetDebugLogEnabled(bool isEnabled);
// Of warnings and errors both.
bool WarningLogEnabled();
void SetWarningLogEnabled(bool isEnabled);

void L(std::string_view message, const Engine::Object* context = nullptr);
void W(std::string_view message, const Engine::Object* context = nullptr);
void E(std::string_view message, const Engine::Object* context = nullptr);

// With "{0}", "{1}" and so on in the text.
template <class... Arguments>
void LF(std::string_view format, const Arguments&... arguments) {
    if (DebugLogEnabled()) L(Engine::FormatText(format, arguments...));
}
template <class... Arguments>
void WF(std::string_view format, const Arguments&... arguments) {
    if (WarningLogEnabled()) W(Engine::FormatText(format, arguments...));
}
template <class... Arguments>
void EF(std::string_view format, const Arguments&... arguments) {
    if (WarningLogEnabled()) E(Engine::FormatText(format, arguments...));
}

}
