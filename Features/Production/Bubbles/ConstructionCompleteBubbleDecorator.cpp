/*
 * Keeps a progress bubble over every closed building of the village that is not a home. Decorate
 * fills in those under construction, and afterwards each command about a building leads to
 * Refresh, which shows or returns its bubble by the current record. What a bubble says comes from
 * one of two sources, picked by building type: the tutorial progress shared by all buildings of a
 * key, or the blueprint progress of the single building. A tap enters the build flow that fits the
 * building's state.
 */
#include "Features/Production/Bubbles/ConstructionCompleteBubbleDecorator.h"

#include "Base/Records/PinGroupKey.h"
#include "Data/Tables/Buildings/BuildTutorialTable.h"
#include "Data/Tables/Buildings/BuildingLevelTables.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Framework/Pins/PinGroupRegistry.h"
#include "Game/Openers/Buildings.h"
#include "Game/Previews/Bubbles/UIConstructionProgressBubble.h"
#include "Game/Previews/Bubbles/UISegmentBubble.h"
#include "Model/Records/Blueprints/BuildModeRecords.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

namespace {
constexpr const char* constructionResolverKey = "ConstructionBubble";
}

void ConstructionCompleteBubbleDecorator::Decorate() {
    // Made once and kept, since Undecorate returns the bubbles but leaves the set and its pool in
    // place.
    if (!_bubbles) {
        const SceneObject& original = *AssetCatalog::Instance().Load<SceneObject>("ConstructionProgressBubble");
        _bubbles = std::make_unique<BuildingBubbles<UIConstructionProgressBubble>>(
            SceneObjectPool(*_container, *original.GetComponent<UIConstructionProgressBubble>()), GetTransform());
    }
    _pinGroups->Register(Owner(), PinGroupKey::ConstructionProgress);
    _resolvers->Add(constructionResolverKey, *this);
    Subscribe();
    // The commands tell only of changes, so the sites that are there already have to be taken from
    // the records.
    for (const Segment& building : _segments->SelectUnderConstruction()) CreateBubble(building);
}

void ConstructionCompleteBubbleDecorator::Undecorate() {
    _pinGroups->Unregister(Owner());
    _resolvers->Remove(constructionResolverKey, *this);
    // Ended before the bubbles go back, so that no command can show one again afterwards.
    _subscriptions.Dispose();
    _bubbles->ReturnAll();
}

void ConstructionCompleteBubbleDecorator::Subscribe() {
    _subscriptions += _notifier->Subscribe<AddSegmentCommand>([this](const AddSegmentCommand& command) {
        // This command carries the building as a protocol message, with its guid as raw bytes,
        // unlike the two below.
        Refresh(SegmentGuid::FromByteString(command.Segment->segmentguidbytes()));
    });
    _subscriptions += _notifier->Subscribe<UpdateSegmentStateCommand>(
        [this](const UpdateSegmentStateCommand& command) { Refresh(command.SegmentGuid); });
    _subscriptions += _notifier->Subscribe<UpdateSegmentLevelCommand>(
        [this](const UpdateSegmentLevelCommand& command) { Refresh(command.SegmentGuid); });
    // All of a kind are learnt together.
    _subscriptions += _notifier->Subscribe<UpdateBuildTutorialCommand>([this] {
        // The command is not asked which kind it concerns; every bubble shown is worked out again,
        // which also covers those that it does not touch.
        for (const SegmentGuid building : _bubbles->Buildings()) Refresh(building);
    });
}

// Goes by the record and not by the command, so it may be called for any guid: an unknown or
// opened building merely loses its bubble.
void ConstructionCompleteBubbleDecorator::Refresh(SegmentGuid building) {
    const Segment segment = _segments->TryGet(building);
    if (segment && segment->IsClosed()) {
        CreateBubble(segment);
    } else {
        _bubbles->Return(building);
    }
}

void ConstructionCompleteBubbleDecorator::CreateBubble(const Segment& building) {
    // Checked here because both Decorate and Refresh come through this method.
    if (SegmentRecordUtils::IsHome(*building)) return;
    UIConstructionProgressBubble& bubble = _bubbles->Show(building);
    // Assigned rather than added, so showing a bubble again does not make one tap count twice.
    bubble.GetComponent<UISegmentBubble>()->OnClick = [this](const Segment& tapped) { HandleOnClick(tapped); };
    if (BuildingTypeUtils::IsUseBuildTutorialMode(building->BuildingType())) {
        LoadTutorial(bubble, *building);
    } else {
        LoadBlueprint(bubble, *building);
    }
}

// Three cases: a renovation, which shows no progress; a site without blueprint steps; and one with
// steps, whose share is shown.
void ConstructionCompleteBubbleDecorator::LoadBlueprint(UIConstructionProgressBubble& bubble,
                                                        const SegmentRecord& building) const {
    if (building.State == SegmentState::UnderRenovation) {
        return bubble.LoadContents(false, 0, SegmentCloseReason::Renovation);
    }
    const BlueprintBuildModeRecord* progress = _blueprints->TryGet(building.Guid);
    // Besides a missing record this catches a total of 0, by which the lines below would divide.
    if (!progress || progress->TotalStep == 0) return bubble.LoadContents(false, 0, SegmentCloseReason::Build);
    // Both numbers are cast first, as whole numbers would give 0 until the end: step 3 of 12 gives
    // 0.25.
    bubble.LoadContents(progress->IsComplete,
                        static_cast<float>(progress->Step) / static_cast<float>(progress->TotalStep),
                        SegmentCloseReason::Tutorial);
}

// Looks for the tutorial of the level being built, not of the present one: a building at level 1
// asks for the row of level 2.
void ConstructionCompleteBubbleDecorator::LoadTutorial(UIConstructionProgressBubble& bubble,
                                                       const SegmentRecord& building) const {
    // Compared with the highest level before the table is read, since at the top there is no row
    // for the next level.
    const Level next = building.Level.Next();
    const BuildTutorialInfo* tutorial =
        _buildingTable->GetMaxLevel(building.BuildingKey) < next
            ? nullptr
            : _buildTutorialTable->TryGetValue((*_buildingTable)[{building.BuildingKey, next}].TutorialTemplate);
    // There is nothing to learn.
    if (!tutorial || tutorial->Steps.empty()) return bubble.LoadContents(true, 0, SegmentCloseReason::Tutorial);
    // Kept by building key, so two sites of one kind show the same progress.
    const TutorialRecordBuildMode* progress = _tutorials->TryGet(building.BuildingKey);
    // Nobody has begun without a record, which counts as step 0; with 8 tutorial steps, step 2
    // gives 0.25.
    const int step = progress ? progress->Step : 0;
    bubble.LoadContents(progress && progress->IsComplete,
                        static_cast<float>(step) / static_cast<float>(tutorial->Steps.size()),
                        SegmentCloseReason::Tutorial);
}

// The state alone decides, so buildings that use a tutorial enter by the blueprint flow too.
// Neither flow is awaited.
void ConstructionCompleteBubbleDecorator::HandleOnClick(const Segment& building) const {
    if (building->State == SegmentState::UnderRenovation) {
        _renovationBuildEnterFlow->EnterAsync(building);
    } else {
        _blueprintBuildEnterFlow->EnterAsync(building);
    }
}

Task<SceneObject*> ConstructionCompleteBubbleDecorator::GetAsync(std::optional<std::string> buildingKey) {
    // The first bubble whose building has the key is taken, whichever of several sites that is.
    // Without a key nothing matches, and the answer is null.
    for (const SegmentGuid building : _bubbles->Buildings()) {
        if ((*_segments)[building].BuildingKey.ToString() == buildingKey) co_return &_bubbles->Find(building)->Owner();
    }
    co_return nullptr;
}

void ConstructionCompleteBubbleDecorator::Describe(ComponentRecord<ConstructionCompleteBubbleDecorator>& record) {
    using Self = ConstructionCompleteBubbleDecorator;
    // The members that stay null unless they are listed here; the bubble set and the subscriptions
    // are made by the class itself.
    record.Injects<&Self::_container, &Self::_pinGroups, &Self::_notifier, &Self::_resolvers, &Self::_segments,
                   &Self::_tutorials, &Self::_blueprints, &Self::_buildingTable, &Self::_buildTutorialTable,
                   &Self::_blueprintBuildEnterFlow, &Self::_renovationBuildEnterFlow>();
}

}
