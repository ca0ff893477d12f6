/*
 * Makes player keys out of text, a random number or an enum's name.
 */
#include "Base/Types/PlayerKeys.h"

#include "Base/Types/PlayEventType.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Random.h"

namespace Nimb::Base {

std::optional<Mid> Mid::Parse(std::string_view text) {
    if (text.empty()) return std::nullopt;
    return Mid(text);
}

SerialTag SerialTag::Random() { return SerialTag(Engine::Random::Range(0, 999'999)); }

// The enumerator's name becomes the key's text, so renaming an enumerator changes the key.
AccumulatedPropertyKey::AccumulatedPropertyKey(PlayEventType type) : StringLike(EnumName(type)) {}

}
