/*
 * Answers the plugs of a quest condition view from one option record. The constructor copies the
 * progress into its handlers, so a source goes on showing the numbers it was built with. The
 * description is the exception: its handler reads the format from the tables and has
 * PlayConditionTextBuilder fill it.
 */
#include "Game/Rules/Texts/PlayConditionSource.h"

#include "Data/Tables/Quests/QuestPlayConditionTable.h"
#include "Data/Texts/TextRepo.h"
#include "Framework/Pipeline/Sources/PlugDefs.h"
#include "Game/Rules/Texts/PlayConditionTextBuilder.h"

namespace Nimb::Game {

PlayConditionSource::PlayConditionSource(const SourceOption_QuestPlayCondition& option, const TextRepo& texts,
                                         const QuestPlayConditionTable& conditions,
                                         const PlayConditionTextBuilder& builder) {
    const PlayConditionProgress progress = option.Progress;
    // The condition is copied, but the tables and the builder are captured by reference and must
    // outlive this source.
    Give<PlayConditionDescPlugDef>([condition = option.PlayCondition, &texts, &conditions, &builder] {
        return builder.GetConditionDesc(condition, texts[conditions[condition.Key].Desc]);
    });
    Give<PlayConditionTitlePlugDef>([] { return std::string(); });
    // Needs Add instead of Give because the answer depends on a field of the plug itself.
    Add<Framework::PlayConditionCurrentPlugDef>([progress](const Framework::PlugDef& plugDef,
                                                           Framework::IPipeEntrance<>& entrance) {
        const auto& plug = dynamic_cast<const Framework::PlayConditionCurrentPlugDef&>(plugDef);
        // With Current 12 and Target 10, a plug with UseMaxClamp gets 10 and one without it gets
        // 12.
        const std::int64_t shown = plug.UseMaxClamp ? std::min(progress.Current, progress.Target) : progress.Current;
        Framework::EntranceFor<std::int64_t>(entrance).ProcessInput(shown);
        return Subscription();
    });
    Give<PlayConditionMaxPlugDef>([progress] { return progress.Target; });
    Give<PlayConditionFulfillPlugDef>([progress] { return progress.IsFulfilled(); });
    Give<PlayConditionProgressRatePlugDef>([progress] { return progress.GetProgressRate(); });
}

namespace {

const Framework::RegisterPlugs<PlayConditionDescPlugDef, PlayConditionTitlePlugDef, PlayConditionMaxPlugDef,
                               PlayConditionFulfillPlugDef, PlayConditionProgressRatePlugDef>
    registeredPlayConditionPlugs;

}

}
