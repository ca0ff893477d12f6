#pragma once

#include <string>
#include <string_view>

#include "Base/Types/LevelKeys.h"
#include "Model/Transactions/Command.h"

// How the player becomes a creator of blueprints, and a better one.
namespace Nimb::Model {

struct UpdateCreatorGradeCommand : ICommand, AppContextDirtyAttribute {
    explicit UpdateCreatorGradeCommand(Base::CreatorGrade grade) : CreatorGrade(grade) {}
    // By its name. An empty or unknown one is none.
    explicit UpdateCreatorGradeCommand(std::string_view grade);
    Base::CreatorGrade CreatorGrade;
};
struct UpdateCreatorExpCommand : ICommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    explicit UpdateCreatorExpCommand(CreatorExp exp) : Exp(exp) {}
    CreatorExp Exp;
};
struct UpdateCreatorLastRewardedExpCommand : ICommand {
    explicit UpdateCreatorLastRewardedExpCommand(CreatorExp exp) : LastRewardedExp(exp) {}
    CreatorExp LastRewardedExp;
};

struct StartCreatorChallengeCommand : ICommand {
    explicit StartCreatorChallengeCommand(SegmentGuid guid) : Guid(guid) {}
    std::string ToString() const { return Guid.ToString(); }
    SegmentGuid Guid;
};
struct SetCreatorChallengeThemeCommand : ICommand {
    explicit SetCreatorChallengeThemeCommand(CreatorChallengeThemeKey key) : ThemeKey(key) {}
    std::string ToString() const { return ThemeKey.ToString(); }
    CreatorChallengeThemeKey ThemeKey;
};
// An attraction was completed, which may be that of the challenge.
struct TryCompleteCreatorChallengeCommand : ICommand {
    explicit TryCompleteCreatorChallengeCommand(SegmentGuid guid) : Guid(guid) {}
    std::string ToString() const { return Guid.ToString(); }
    SegmentGuid Guid;
};
struct RegisterCreatorCommand : ICommand {
    explicit RegisterCreatorCommand(bool isRegistered) : IsRegistered(isRegistered) {}
    bool IsRegistered;
};

}
