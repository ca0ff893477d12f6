/*
 * Declares the option record, the plug types and the source through which a view reads a quest
 * condition. The plug types declared here are empty, as the type alone selects the value.
 */
#pragma once

#include "Base/Records/PlayCondition.h"
#include "Base/Records/PlayConditionProgress.h"
#include "Framework/Pipeline/Sources/RecordSource.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Game {

class PlayConditionTextBuilder;

// Views that show how far the player has come with a quest.
struct SourceOption_QuestPlayCondition {
    // Its Key picks the row with the text, and its values fill that text.
    Base::PlayCondition PlayCondition;
    // A snapshot: the source copies it when it is constructed.
    PlayConditionProgress Progress;
};
struct PlayConditionDescPlugDef : Framework::PlugDef {};
// Conditions of quests have none.
struct PlayConditionTitlePlugDef : Framework::PlugDef {};
struct PlayConditionMaxPlugDef : Framework::PlugDef {};
struct PlayConditionFulfillPlugDef : Framework::PlugDef {};
struct PlayConditionProgressRatePlugDef : Framework::PlugDef {};

class PlayConditionSource : public Framework::RecordSource {
public:
    PlayConditionSource(const SourceOption_QuestPlayCondition& option, const TextRepo& texts,
                        const QuestPlayConditionTable& conditions, const PlayConditionTextBuilder& builder);
};

}
