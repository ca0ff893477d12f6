/*
 * Answers requests for characters from the registry and turns to the factory only on a miss. What
 * it makes is registered under the name that was asked for, so the next request finds the same
 * object.
 */
#include "Features/Dialogues/Characters/CharacterRepo.h"

#include "Engine/Core/Text.h"
#include "Features/Dialogues/Characters/CharacterFactory.h"

namespace Nimb::Game {

// The search includes the parents of the registry, but a new character is registered in this one.
// If make throws, nothing is registered.
template <class Make>
std::shared_ptr<Character> CharacterRepo::GetOrMake(const std::string& alias, Make make) {
    if (auto known = _registry.TryGet(alias)) return known;
    std::shared_ptr<Character> made = make();
    _registry.Register(alias, made);
    return made;
}

std::shared_ptr<Character> CharacterRepo::GetSystem() { return GetOrMake("System", &CharacterFactoryUtils::System); }

std::shared_ptr<Character> CharacterRepo::GetNpc(const NpcKey& npcKey) {
    return GetOrMake(npcKey.ToString(), [&] { return _factory.Npc(npcKey); });
}

std::shared_ptr<Character> CharacterRepo::GetPipo(const std::string& alias) {
    return GetOrMake(alias, [&] { return MakePipo(alias); });
}

std::shared_ptr<Character> CharacterRepo::MakePipo(const std::string& alias) const {
    const std::vector<std::string> parts = Split(alias, '_');
    const bool isOwned = parts[0] == "Owned";
    if (!isOwned && parts[0] != "ByKey") throw ArgumentOutOfRangeException("Not a kind of Pipo: " + parts[0]);
    // "Owned_3" splits into "Owned" and "3" and leads to OwnedPipo(3), "ByKey_3" to PipoByKey.
    // "Owned" alone has no number and throws.
    const auto number = parts.size() > 1 ? ParseInt(parts[1]) : std::nullopt;
    if (!number) throw FormatException("The Pipo needs a number: " + alias);
    return isOwned ? _factory.OwnedPipo(*number) : _factory.PipoByKey(PerkKey(*number));
}

}
