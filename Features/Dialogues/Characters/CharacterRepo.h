#pragma once

#include "Features/Dialogues/Characters/CharacterRegistry.h"

namespace Nimb::Game {

struct ICharacterFactory;

// Finds the characters of a dialogue, and makes those that nobody has brought. Each is made once.
class CharacterRepo : public Object {
public:
    CharacterRepo(CharacterRegistry& registry, const ICharacterFactory& factory)
        : _registry(registry), _factory(factory) {}

    // Throws a KeyNotFoundException.
    std::shared_ptr<Character> operator[](const std::string& alias) const { return _registry[alias]; }
    void Register(std::string alias, std::shared_ptr<Character> character) {
        _registry.Register(std::move(alias), std::move(character));
    }

    // Speaks when nobody is there.
    std::shared_ptr<Character> GetSystem();
    std::shared_ptr<Character> GetNpc(const NpcKey& npcKey);
    // A registered name, "Owned_" with a place among the player's Pipos, or "ByKey_" with a key. Throws an
    // ArgumentOutOfRangeException for anything else.
    std::shared_ptr<Character> GetPipo(const std::string& alias);

private:
    template <class Make>
    std::shared_ptr<Character> GetOrMake(const std::string& alias, Make make);
    std::shared_ptr<Character> MakePipo(const std::string& alias) const;

    CharacterRegistry& _registry;
    const ICharacterFactory& _factory;
};

}
