/*
 * Picks a story that suits a Pipo at this moment and plays it. The constructor keeps the
 * situations that have a positive weight. On each request TryGet tests every one of them against
 * the Pipo's stories, the current game mode and, where buildings matter, the state of the village.
 * One of those that pass is drawn by weight and handed to the dialogue player.
 */
#include "Features/Dialogues/Situations/RandomSituationDialogueService.h"

#include "Base/Collections/Sequences.h"
#include "Base/Types/DebugLogger.h"
#include "Base/Types/KeySets.h"
#include "Data/Tables/Pipos/PerkPipoSettings.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Features/Dialogues/Characters/CharacterFactory.h"
#include "Features/Dialogues/Player/DialoguePlayer.h"
#include "Model/Events/GameModes.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger situationLogger("RandomSituationDialogueService");
}

// Each row ties a type to the place where it applies and to the query for its buildings, with
// nullptr for plain chat. The vector is static and const, so the pointers that _weighted keeps
// into it stay valid.
auto RandomSituationDialogueService::All() -> const std::vector<Situation>& {
    using enum RandomSituationDialogueType;
    static const std::vector<Situation> all{{MissingBuilding, Where::MyVillage, &VillageSituations::MissingBuildings},
                                            {ExistingBuilding, Where::MyVillage, &VillageSituations::ExistingBuildings},
                                            {EmptyPipoSlotBuilding, Where::MyVillage, &VillageSituations::EmptyShops},
                                            {FullPipoSlotBuilding, Where::MyVillage, &VillageSituations::FullShops},
                                            {MyVillageChat, Where::MyVillage, nullptr},
                                            {OtherVillageChat, Where::OtherVillage, nullptr}};
    return all;
}

RandomSituationDialogueService::RandomSituationDialogueService(
    const PerkPipoSettings& settings, const PerkPipoDetailTable& details, const VillageSituations& situations,
    const ICurrentGameMode& gameMode, const ICharacterFactory& characters, DialoguePlayer& dialoguePlayer)
    : _details(details),
      _situations(situations),
      _gameMode(gameMode),
      _characters(characters),
      _dialoguePlayer(dialoguePlayer) {
    for (const Situation& situation : All()) {
        const float* weight = settings.DialogueSituationWeights.Find(situation.Type);
        if (!weight) {
            situationLogger.Error("다이얼로그 타입: " + EnumName(situation.Type) +
                                  "에 대한 가중치가 정의되지 않았습니다. 무시합니다.");
        } else if (*weight > 0) {
            _weighted.push_back({&situation, *weight});
        }
    }
}

// Gives nothing when there is no current mode or when it is not a village or tour mode. No
// situation fits then, as an empty result differs from every Where.
auto RandomSituationDialogueService::FindWhere() const -> std::optional<Where> {
    const auto mode = _gameMode.CurrentGameModeKey();
    const auto isOneOf = [&mode](std::initializer_list<GameModeKey> modes) {
        return mode && std::ranges::find(modes, *mode) != modes.end();
    };
    using namespace GameModeKeys;
    if (isOneOf({MyVillage, PipoControlMyVillage})) return Where::MyVillage;
    if (isOneOf({CityTour, SomeoneVillage, PipoControlSomeoneVillage})) return Where::OtherVillage;
    return std::nullopt;
}

auto RandomSituationDialogueService::TryGet(const Situation& situation, PerkKey perkKey) const
    -> std::optional<SituationDialogue> {
    const auto story = _details.TryGetSituationDialogue(perkKey, situation.Type);
    if (!story || FindWhere() != situation.Where) return std::nullopt;
    auto context = std::make_shared<DialogueContext>();
    if (situation.Buildings) {
        const std::vector<BuildingKey> buildings = (_situations.*situation.Buildings)();
        // No building means the situation does not hold now. The check also keeps PickRandom from
        // drawing out of an empty list.
        if (buildings.empty()) return std::nullopt;
        context->SetTargetBuildingKey(PickRandom(buildings));
    }
    const bool isOwned = situation.Where == Where::MyVillage;
    return SituationDialogue{*story, isOwned ? _characters.OwnedPipo(perkKey) : _characters.PipoByKey(perkKey),
                             std::move(context)};
}

auto RandomSituationDialogueService::TryGetRandomDialogue(PerkKey perkKey) const -> std::optional<SituationDialogue> {
    std::vector<std::pair<SituationDialogue, float>> fitting;
    // All situations are tested before the draw, so one that does not fit takes no share of it:
    // with weights 5, 3 and 1, if the 5 does not fit, the draw is between 3 and 1.
    for (const auto& [situation, weight] : _weighted) {
        if (auto dialogue = TryGet(*situation, perkKey)) fitting.emplace_back(std::move(*dialogue), weight);
    }
    if (fitting.empty()) return std::nullopt;
    return PickRandomWeighted(fitting, [](const auto& entry) { return entry.second; }).first;
}

Task<bool> RandomSituationDialogueService::TryPlayRandomDialogueAsync(PerkKey perkKey,
                                                                      Handle<Transform> characterBody) {
    const auto dialogue = TryGetRandomDialogue(perkKey);
    // False tells the caller that nothing was played. True comes only after the dialogue has
    // ended.
    if (!dialogue) co_return false;
    // Without a body from the caller, the character keeps what the factory gave it.
    if (characterBody) dialogue->Character->Body = characterBody;
    co_await _dialoguePlayer.PlayAsync(dialogue->StoryName, dialogue->Character, dialogue->Context);
    co_return true;
}

}
