#pragma once

#include <map>

#include "Engine/Injection/TypeKey.h"
#include "Game/Openers/Character.h"
#include "Game/Openers/Stories.h"

namespace Nimb::Game {

// Who takes part, by the names that stories use. That of a dialogue also knows those of the scene.
class CharacterRegistry : public Object, public ICharacterRegistry {
public:
    using Interfaces = Types<ICharacterRegistry>;

    explicit CharacterRegistry(const CharacterRegistry* parent = nullptr) : _parent(parent) {}

    // Null when nobody has that name.
    std::shared_ptr<Character> TryGet(const std::string& alias) const;
    // Throws a KeyNotFoundException.
    std::shared_ptr<Character> operator[](const std::string& alias) const;
    // Throws an ArgumentException for a name that is taken here. One of the parent is only covered.
    void Register(std::string alias, std::shared_ptr<Character> character) override;
    void Unregister(const std::string& alias) override;
    Subscription Introduce(std::string alias, std::shared_ptr<Character> character) override;

private:
    const CharacterRegistry* _parent;
    std::map<std::string, std::shared_ptr<Character>> _characters;
};

}
