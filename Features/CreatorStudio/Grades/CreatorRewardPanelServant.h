#pragma once

#include "Base/Types/Amounts.h"
#include "Base/Types/LevelKeys.h"
#include "Engine/Core/Vector.h"
#include "Engine/Tasks/Task.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"

namespace Nimb::Game {

// Asks the server for what a creator has earned, and shows how it arrives.
class CreatorRewardPanelServant : public Object {
public:
    struct Services {
        Network::ICreatorApi& Api;
        Model::Transactor& Transactor;
        GainFlow& Gains;
        Framework::TopCurrencyListOpener& Currencies;
        const FunctionalItemTable& FunctionalItems;
        IRewardReceiveFlow& Rewards;
        CreatorUpgradePopupOpener& UpgradePopup;
        UnlockCreatorGradeBenefitPopupOpener& BenefitPopup;
        const CreatorUnlockContentsTable& Benefits;
        const CreatorBlueprintSummaryRecord& Summary;
    };

    explicit CreatorRewardPanelServant(const Services& services) : _services(services) {}

    // The answers are committed.
    Task<ItemUpdateCommitResult> ReceiveCreatorRewardAsync(CreatorExp exp);
    Task<ItemUpdateCommitResult> GradeUpCreatorAsync(CreatorGrade grade);

    // Ends when the player has seen what the grade brings.
    Task<> PresentGradeAsync(const CreatorGradeInfo& grade);
    // A single currency flies from there to a purse on the panel. All else is shown in a popup.
    Task<> GainRewardAsync(ItemUpdateCommitResult result, Vector2 hudPosition, Handle<RectTransform> panel);

private:
    const Services& _services;
};

}
