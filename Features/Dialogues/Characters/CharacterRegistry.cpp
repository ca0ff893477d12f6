/*
 * Looks a name up in its own map first and then in its parent, which does the same, while changes
 * touch its own map alone. Register refuses a name that this map already holds. Introduce replaces
 * such an entry and returns a Subscription whose callback takes its own entry out again.
 */
#include "Features/Dialogues/Characters/CharacterRegistry.h"

#include "Base/Types/DebugLogger.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger characterRegistryLogger("CharacterRegistry");
}

std::shared_ptr<Character> CharacterRegistry::TryGet(const std::string& alias) const {
    const auto character = _characters.find(alias);
    if (character != _characters.end()) return character->second;
    return _parent ? _parent->TryGet(alias) : nullptr;
}

std::shared_ptr<Character> CharacterRegistry::operator[](const std::string& alias) const {
    if (auto character = TryGet(alias)) return character;
    throw KeyNotFoundException("Nobody in the dialogue is called " + alias);
}

void CharacterRegistry::Register(std::string alias, std::shared_ptr<Character> character) {
    // A taken name leaves the first character in place.
    const auto [entry, isNew] = _characters.try_emplace(std::move(alias), std::move(character));
    if (!isNew) throw ArgumentException("Two in the dialogue are called " + entry->first);
}

void CharacterRegistry::Unregister(const std::string& alias) {
    if (_characters.erase(alias) == 0) characterRegistryLogger.KeyNotFound(alias);
}

Subscription CharacterRegistry::Introduce(std::string alias, std::shared_ptr<Character> character) {
    _characters.insert_or_assign(alias, character);
    return Subscription([self = Handle(this), alias = std::move(alias), character = std::move(character)] {
        if (!self) return;
        const auto found = self->_characters.find(alias);
        // The name may have been introduced again since: if A and then B came as "Guide", the
        // callback of A finds B there and leaves it alone.
        if (found != self->_characters.end() && found->second == character) self->_characters.erase(found);
    });
}

}
