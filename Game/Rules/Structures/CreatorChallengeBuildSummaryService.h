/*
 * Declares the summary of a building's progress in the creator challenge and the service that
 * makes it. The service keeps references to the challenge record and the tables and stores no
 * results, so a summary shows the state at the time of the call and has to be made again after a
 * change.
 */
#pragma once

#include <optional>

#include "Base/Records/StructureModel.h"
#include "Base/Types/ProgressKeys.h"
#include "Engine/Core/Dictionary.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Game {

// How far a building meets the challenge that makes its player a creator.
struct CreatorChallengeBuildSummary {
    enum class ResultType { NotTarget, SelectTheme, BuildMode };
    struct BlockProgress {
        int Current = 0;
        int Required = 0;
        bool operator==(const BlockProgress&) const = default;
    };
    using ProgressMap = Dictionary<CreatorChallengeBlockListKey, BlockProgress>;

    // A summary made with no arguments means that the building is not the target.
    ResultType Type = ResultType::NotTarget;
    // Null when it is not the target.
    const Model::SegmentRecord* SegmentRecord = nullptr;
    // Nothing before the player has chosen one.
    std::optional<CreatorChallengeThemeKey> SelectedThemeKey;
    // Empty for a building that is not the target; otherwise keyed by the block lists of the
    // conditions.
    ProgressMap ProgressDict;
};

class CreatorChallengeBuildSummaryService : public Object {
public:
    CreatorChallengeBuildSummaryService(const CreatorChallengeRecord& challenge, const CreatorSettings& settings,
                                        const CreatorChallengeBlockListTable& blockLists)
        : _challenge(challenge), _settings(settings), _blockLists(blockLists) {}

    CreatorChallengeBuildSummary Summarize(const SegmentRecord& segment) const;
    // Static, so progress can be worked out for a bare structure, without a segment or a challenge
    // record.
    static CreatorChallengeBuildSummary::ProgressMap CreateProgressDict(
        const CreatorSettings& settings, const CreatorChallengeBlockListTable& blockLists,
        const std::optional<StructureModel>& structure);

private:
    const CreatorChallengeRecord& _challenge;
    const CreatorSettings& _settings;
    const CreatorChallengeBlockListTable& _blockLists;
};

}
