#pragma once

#include <vector>

#include "Engine/Interface/ScrollRect.h"
#include "Game/Flows/Fwd.h"
#include "Game/Openers/Flows.h"

namespace Nimb::Game {

// Everything that the player has just received, one cell for each kind. A tap first shows all of them, then leaves.
class UIRewardPopupPresenter : public Component {
public:
    void LoadContents(const RewardGroup& rewardGroup, const std::vector<RewardPopupOptionalCell>& optionalCells);
    void HandleOnTap();
    static void Describe(ComponentRecord<UIRewardPopupPresenter>& record);

private:
    void Add(const RewardPair& reward);
    void Add(PerkKey pipo);
    void Add(const RewardPopupOptionalCell& cell) const;

    Handle<ScrollRect> _scrollRect;
    Handle<Transform> _contentRoot;
    Handle<Framework::UIContentsLoaderItemInfo> _cellTemplate;
    Handle<UIRewardAppearEffector> _rewardEffector;
    Handle<SkippableTimelineDirectorStateBehaviour> _directorStateBehaviour;
    Container* _container = nullptr;
    const PerkPipoRecordSet* _pipos = nullptr;
    const UserRecord* _user = nullptr;
};

}
