#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Interface/UIText.h"
#include "Features/Onboarding/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Hud/Widgets/ItemViews.h"
#include "Game/Quests/QuestProgressModel.h"

namespace Nimb::Data {
class RewardTable;
}

namespace Nimb::Framework {
struct IFeatureLock;
}

namespace Nimb::Game {

class CharacterPortraitFactory;
struct ICharacterFactory;

// What somebody asks of the player, what is missing still, and what he gets for it.
class UIQuestDetailPopupPresenter : public Component {
public:
    void LoadContents(const QuestProgressModel& quest);
    void HandleOnClickComplete();

    void OnDestroy() override;
    static void Describe(ComponentRecord<UIQuestDetailPopupPresenter>& record);

private:
    ListViewItem* OnGetItemByIndex(ListView& list, int index);
    // To where the player can do what is missing. Empty when there is none.
    std::function<void()> FindWay(const PlayCondition& condition, const PlayConditionProgress& progress);
    void Leave(const PlayCondition& condition);
    void ShowNpc(const Npc& npc);
    void ShowBalloon(const std::string& words);
    void ShowReward(std::optional<int> rewardKey);

    Handle<Framework::SimpleFSMController> _fsmController;
    Handle<UIText> _title, _description;
    Handle<Transform> _npcStageRoot;
    Handle<ListView> _conditionScrollView;
    Handle<UIElementSimpleItemListView> _rewardList;
    Handle<SceneObject> _npcTalkBalloon;
    Handle<UIText> _npcNameText;
    Container* _container = nullptr;
    const TextRepo* _textRepo = nullptr;
    const RewardTable* _rewards = nullptr;
    Optional<const ICharacterFactory> _characters;
    Optional<const CharacterPortraitFactory> _portraits;
    Framework::GlobalEventBus* _globalEventBus = nullptr;
    QuestCompleteFlow* _completeFlow = nullptr;
    IForceUIMoveService* _forceUIMoveService = nullptr;
    const Framework::IFeatureLock* _featureLock = nullptr;

    // As it was when the popup opened: the quest itself may end before it.
    std::optional<QuestProgressModel> _quest;
    bool _isOnTheWay = false;
};

}
