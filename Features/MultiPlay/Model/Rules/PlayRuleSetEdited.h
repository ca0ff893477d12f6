#pragma once

#include "Engine/Core/FunctionRef.h"
#include "Features/MultiPlay/Model/Constants/PlayRuleConstantRepo.h"
#include "Features/MultiPlay/Model/Rules/PlayRule.h"

namespace Nimb::Game {

// The rules of a scene, or of whatever is placed from a stock, and the constants of which they speak.
class PlayRuleSetEdited {
public:
    PlayRuleSetEdited() = default;
    // Throws when one of its rules or constants cannot be read.
    explicit PlayRuleSetEdited(const PlayRuleSetPacked& packed);

    std::vector<std::shared_ptr<PlayRule>> Rules;
    PlayRuleConstantRepo Constants;

    PlayRuleSetPacked Serialize() const;

    // Whatever speaks of a constant, variable or event that is gone has to be chosen anew.
    void Restore(const PlayMapEdited& map);
    // Rules go on leading to the scenes behind it, whose numbers are lower now.
    void ForgetScene(int index);
    // The same for constants whose stock or instance is gone.
    void RestoreConstants(const PlaySceneEdited& scene);

    bool ContainsConst(ConstantKey key) const;
    bool ContainsVariableId(GlobalVariableKey key) const;
    bool ContainsScoreId(PlayerScoreKey key) const;
    bool ContainsEvent(PlayEventKey key) const;

private:
    // All conditions and actions.
    std::vector<IPlayRuleParameterHolder*> ParameterHolders() const;
    bool ContainsToken(FunctionRef<bool(const IPlayRuleParameterToken&)> isMeant) const;
};

}
