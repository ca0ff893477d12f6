/*
 * Declares the service that finds and plays a fitting dialogue for a Pipo.
 * TryPlayRandomDialogueAsync draws through TryGetRandomDialogue, which runs TryGet on each entry
 * of _weighted. The result, a SituationDialogue, bundles all that the player needs: story,
 * character and context.
 */
#pragma once

#include <optional>

#include "Engine/Injection/TypeKey.h"
#include "Features/Dialogues/Situations/VillageSituations.h"
#include "Game/Openers/Character.h"
#include "Game/Openers/Stories.h"

namespace Nimb::Data {
class PerkPipoDetailTable;
struct PerkPipoSettings;
// A scoped enum has a known size even without its values, so Situation can hold one by value.
enum class RandomSituationDialogueType;
}

namespace Nimb::Game {

struct ICharacterFactory;

// Lets Pipos say what fits the moment: each knows a story for each situation, and those that hold are drawn by their
// weights.
class RandomSituationDialogueService : public Object, public IRandomSituationDialogueService {
public:
    using Interfaces = Types<IRandomSituationDialogueService>;

    // A situation without a weight is logged, and never talked about.
    RandomSituationDialogueService(const PerkPipoSettings& settings, const PerkPipoDetailTable& details,
                                   const VillageSituations& situations, const ICurrentGameMode& gameMode,
                                   const ICharacterFactory& characters, DialoguePlayer& dialoguePlayer);

    Task<bool> TryPlayRandomDialogueAsync(PerkKey perkKey, Handle<Transform> characterBody) override;

    struct SituationDialogue {
        std::string StoryName;
        std::shared_ptr<Game::Character> Character;
        std::shared_ptr<DialogueContext> Context;
    };
    // Empty when no situation fits. The building in the context is drawn anew on each call, so two
    // calls can differ.
    std::optional<SituationDialogue> TryGetRandomDialogue(PerkKey perkKey) const;

private:
    enum class Where { MyVillage, OtherVillage };
    struct Situation {
        RandomSituationDialogueType Type;
        // The type is written with its full scope because the member has the same name.
        Game::RandomSituationDialogueService::Where Where;
        // Small talk is about none.
        std::vector<BuildingKey> (VillageSituations::*Buildings)() const;
    };
    struct WeightedSituation {
        // Points into the static list of All() and owns nothing.
        const RandomSituationDialogueService::Situation* Situation;
        float Weight;
    };
    static const std::vector<Situation>& All();

    std::optional<Where> FindWhere() const;
    std::optional<SituationDialogue> TryGet(const Situation& situation, PerkKey perkKey) const;

    const PerkPipoDetailTable& _details;
    const VillageSituations& _situations;
    const ICurrentGameMode& _gameMode;
    const ICharacterFactory& _characters;
    DialoguePlayer& _dialoguePlayer;
    // Filled once by the constructor, so later changes to the settings have no effect.
    std::vector<WeightedSituation> _weighted;
};

}
