/*
 * Declares the interface through which dialogues get their speakers, and the two classes behind
 * it. CharacterFactory builds Pipos itself and passes requests for other people on to
 * NpcCharacterFactory. Both keep references to tables and records that they do not own, so those
 * have to outlive them.
 */
#pragma once

#include "Data/Tables/Dialogues/DialogueTables.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Dialogues/Characters/Voices.h"
#include "Features/Dialogues/Fwd.h"
#include "Game/Openers/Character.h"

namespace Nimb::Data {
// Declaring these is enough, because the header only uses references to them.
class PerkPipoDetailTable;
class PerkPipoFashionTable;
class PipoPresetTable;
class VillageInteractionObjectTable;
}

namespace Nimb::Game {

// Makes those who speak from the data of the game.
struct ICharacterFactory {
    virtual ~ICharacterFactory() = default;
    // In the order of the player's Pipos. Somebody else comes in place of one that is not there.
    virtual std::shared_ptr<Character> OwnedPipo(int index) const = 0;
    // Throws a KeyNotFoundException for one that the player does not have.
    virtual std::shared_ptr<Character> OwnedPipo(PerkKey perkKey) const = 0;
    // Whoever has it.
    virtual std::shared_ptr<Character> PipoByKey(PerkKey perkKey) const = 0;
    // The two overloads differ in the table that is searched, which is that of dialogue characters
    // here and that of village objects below.
    virtual std::shared_ptr<Character> Npc(const NpcKey& npcKey) const = 0;
    virtual std::shared_ptr<Character> Npc(VillageInteractionObjectKey objectKey) const = 0;
    // Part of the interface so that VillageOwnerMypo, which is no member, can draw a voice too.
    virtual std::string RandomVoice() const = 0;
};

namespace CharacterFactoryUtils {

// The speaker for lines that belong to no person.
std::shared_ptr<Character> System();
// The owner's id goes into the key, so different owners can be told apart even under the same
// name.
std::shared_ptr<Character> VillageOwnerMypo(const ICharacterFactory& factory, const Mid& owner, std::string name,
                                            const PipoAppearance& appearance);

}

// People of the tables, who are nobody's Pipos.
class NpcCharacterFactory : public Object {
public:
    NpcCharacterFactory(const DialogueCharTable& characters, const VillageInteractionObjectTable& objects,
                        const PipoPresetTable& presets, const TextRepo& textRepo, const VoiceCatalog& voices)
        : _characters(characters), _objects(objects), _presets(presets), _textRepo(textRepo), _voices(voices) {}

    // Throws an InvalidOperationException for one without looks.
    std::shared_ptr<Character> Create(const NpcKey& npcKey) const;
    // Takes the looks from the object's preset if it is a Pipo.
    std::shared_ptr<Character> Create(VillageInteractionObjectKey objectKey) const;
    // Uses the given looks instead of a preset and does not ask whether the object is a Pipo. The
    // other overload calls this one for Pipos.
    std::shared_ptr<Character> Create(VillageInteractionObjectKey objectKey, const PipoAppearance& appearance) const;

private:
    // Called only for dialogue characters. Village objects may go without a portrait, but these
    // may not.
    CharacterPortraitDef PortraitOf(const DialogueCharInfo& info) const;

    const DialogueCharTable& _characters;
    const VillageInteractionObjectTable& _objects;
    const PipoPresetTable& _presets;
    const TextRepo& _textRepo;
    const VoiceCatalog& _voices;
};

// Holds the fallback for Pipos that the player lacks, besides the lookups for those that exist.
class CharacterFactory : public Object, public ICharacterFactory {
public:
    using Interfaces = Types<ICharacterFactory>;

    // The preset key is injected by name, since its type alone would not say which preset is
    // meant. It is copied out of the wrapper, while the other arguments are kept by reference.
    CharacterFactory(const PerkPipoDetailTable& details, const PerkPipoFashionTable& fashions,
                     const PipoPresetTable& presets, const PerkPipoRecordSet& pipos, const NpcCharacterFactory& npcs,
                     const VoiceCatalog& voices, const TextRepo& textRepo,
                     Named<const PipoPresetKey, "MissingPipoPresetKey"> missingPipo)
        : _details(details),
          _fashions(fashions),
          _presets(presets),
          _pipos(pipos),
          _npcs(npcs),
          _voices(voices),
          _textRepo(textRepo),
          _missingPipo(*missingPipo) {}

    std::shared_ptr<Character> OwnedPipo(int index) const override;
    std::shared_ptr<Character> OwnedPipo(PerkKey perkKey) const override;
    std::shared_ptr<Character> PipoByKey(PerkKey perkKey) const override;
    // Errors of the NPC factory, such as the one for missing looks, reach the caller unchanged.
    std::shared_ptr<Character> Npc(const NpcKey& npcKey) const override { return _npcs.Create(npcKey); }
    std::shared_ptr<Character> Npc(VillageInteractionObjectKey objectKey) const override {
        return _npcs.Create(objectKey);
    }
    std::string RandomVoice() const override { return _voices.Random(); }

private:
    // The common end of the owned and the anonymous Pipos, which differ only in the guid they
    // pass.
    std::shared_ptr<Character> Pipo(const PerkPipoGuid& guid) const;
    // Used by the index overload of OwnedPipo once the index is past the end.
    std::shared_ptr<Character> MissingPipo() const;

    const PerkPipoDetailTable& _details;
    const PerkPipoFashionTable& _fashions;
    const PipoPresetTable& _presets;
    // Read on each call, so a Pipo gained later is found without a new factory.
    const PerkPipoRecordSet& _pipos;
    const NpcCharacterFactory& _npcs;
    const VoiceCatalog& _voices;
    const TextRepo& _textRepo;
    const PipoPresetKey _missingPipo;
};

}
