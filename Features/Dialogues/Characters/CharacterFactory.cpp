/*
 * Puts characters together from table rows, texts and voices. Every path ends in Make, which
 * allocates a new Character, so asking twice gives two objects, and where the voice is drawn at
 * random they may sound different. Tables supply the names and looks, while the key records whom
 * the character stands for.
 */
#include "Features/Dialogues/Characters/CharacterFactory.h"

#include "Base/Types/DebugLogger.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Tables/Pipos/PipoFashionTables.h"
#include "Data/Tables/Village/VillageInteractionObjectTable.h"
#include "Data/Texts/TextRepo.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger characterFactoryLogger("CharacterFactory");

std::shared_ptr<Character> Make(CharacterKey key, std::string name, std::optional<CharacterPortraitDef> portrait,
                                std::string voice) {
    return std::make_shared<Character>(
        Character{std::move(key), std::move(name), std::move(portrait), std::move(voice), {}});
}

}

// Has an empty key, no portrait and no voice.
std::shared_ptr<Character> CharacterFactoryUtils::System() { return Make({}, "SYSTEM", std::nullopt, ""); }

// The name and looks come from the caller, and only the voice is drawn from the factory.
std::shared_ptr<Character> CharacterFactoryUtils::VillageOwnerMypo(const ICharacterFactory& factory, const Mid& owner,
                                                                   std::string name, const PipoAppearance& appearance) {
    return Make({CharacterOrigin::VillageOwnerMypo, owner.ToString()}, std::move(name), appearance,
                factory.RandomVoice());
}

std::shared_ptr<Character> NpcCharacterFactory::Create(const NpcKey& npcKey) const {
    const DialogueCharInfo& info = _characters[npcKey];
    // The voice is fixed by the table here, unlike that of village objects, which is random.
    return Make(CharacterKey::Of(npcKey), _textRepo[info.Name], PortraitOf(info), info.Sound);
}

// A preset wins over an art asset when a row has both. The type of the result later decides which
// kind of portrait is built.
CharacterPortraitDef NpcCharacterFactory::PortraitOf(const DialogueCharInfo& info) const {
    if (info.PipoPresetKey.HasValue()) return _presets[info.PipoPresetKey.Value()].Appearance;
    if (!info.ArtAsset.empty()) return info.ArtAsset;
    throw InvalidOperationException(info.Key.ToString() + "는 적절한 외형을 가지고 있지 않습니다.");
}

std::shared_ptr<Character> NpcCharacterFactory::Create(VillageInteractionObjectKey objectKey) const {
    const VillageInteractionObjectInfo& info = _objects[objectKey];
    // Objects that are not Pipos get no portrait, only a name and a voice.
    if (info.IsPipo()) return Create(objectKey, _presets[info.PipoPresetKey.Value()].Appearance);
    return Make(CharacterKey::Of(objectKey), _textRepo[info.Name], std::nullopt, _voices.Random());
}

std::shared_ptr<Character> NpcCharacterFactory::Create(VillageInteractionObjectKey objectKey,
                                                       const PipoAppearance& appearance) const {
    return Make(CharacterKey::Of(objectKey), _textRepo[_objects[objectKey].Name], appearance, _voices.Random());
}

std::shared_ptr<Character> CharacterFactory::OwnedPipo(int index) const {
    if (index < 0) throw ArgumentOutOfRangeException("The player has no Pipo " + std::to_string(index));
    if (index < _pipos.Count()) return Pipo((*(_pipos.begin() + index))->Guid);
    characterFactoryLogger.Error("총 보유 피포 수 보다 더 큰 값이 입력되어 MissingPipo가 출력됩니다.");
    return MissingPipo();
}

std::shared_ptr<Character> CharacterFactory::OwnedPipo(PerkKey perkKey) const { return Pipo(_pipos[perkKey].Guid); }

// The player's records are not consulted, so the Pipo need not be owned. The guid gets a made-up
// owner.
std::shared_ptr<Character> CharacterFactory::PipoByKey(PerkKey perkKey) const {
    return Pipo({Mid("Anonymous"), perkKey});
}

// Name and looks depend on the perk key alone, and the full guid goes only into the character key.
std::shared_ptr<Character> CharacterFactory::Pipo(const PerkPipoGuid& guid) const {
    return Make(CharacterKey::Of(guid), _textRepo[_details[guid.PerkKey].Name], _fashions[guid.PerkKey].GetAppearance(),
                RandomVoice());
}

std::shared_ptr<Character> CharacterFactory::MissingPipo() const {
    return Make(CharacterKey::Of(PerkPipoGuid()), _textRepo[_details.GetRandom().Name],
                _presets[_missingPipo].Appearance, RandomVoice());
}

}
