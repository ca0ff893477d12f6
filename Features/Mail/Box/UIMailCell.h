/*
 * Declares the row for one mail, which keeps its own copy of the mail and of the lists made from
 * its rewards. The presenter calls LoadContents whenever the row is used, and hears of a claim
 * through OnClickReceive.
 */
#pragma once

#include <functional>

#include "Engine/Interface/ListView.h"
#include "Engine/Interface/UIText.h"
#include "Features/Mail/Fwd.h"
#include "Game/Flows/Pipos/PipoFullImageInfoPopupOpeners.h"
#include "Game/Openers/Details.h"
#include "Model/Records/Mails/MailContent.h"

namespace Nimb::Framework {
class UIElementTimer;
}

namespace Nimb::Game {

class UIUserProfilePresenter;

// One mail: who has sent it, what it says, what it brings, and how long it can be taken.
class UIMailCell : public Component {
public:
    // Gets the id of the mail loaded last, and may be left empty.
    std::function<void(const MailGuid&)> OnClickReceive;

    void LoadContents(const MailContent& mail);
    void OnClick();
    void HandleOnClickPipo(PerkKey perkKey);
    void HandleOnClickCostume(CostumeItemKey costume);
    void HandleOnClickBlock(BlockKey block);

    void OnAwake() override;
    static void Describe(ComponentRecord<UIMailCell>& record);

private:
    // The numbers of its looks.
    enum class MailCellState { Reward, Advertise, Expired, Received, Pass };
    // The templates of the list of rewards.
    enum class RewardCell { Item, Pipo, Block, Costume };

    MailCellState GetState(const MailContent& mail) const;
    void ApplyMailState();
    void StartTimer(MailCellState state);
    void CollectDetails();
    void ShowRewards();
    ListViewItem* GetRewardCell(int index);
    ListViewItem& NewRewardCell(RewardCell kind);

    Handle<UIUserProfilePresenter> _senderPortrait;
    Handle<UIText> _senderText, _mailText;
    Handle<ListView> _rewardListView;
    // StartTimer starts one of the four; _advertisementTimer serves both Advertise and Pass.
    Handle<Framework::UIElementTimer> _rewardTimer, _advertisementTimer, _expiredTimer, _receivedTimer;
    Handle<Framework::SimpleFSMController> _stateController;
    const TextRepo* _textRepo = nullptr;
    const IClock* _clock = nullptr;
    const VeskPassRecord* _veskPassRecord = nullptr;
    Container* _container = nullptr;
    PipoFullImageTalentInfoPopupOpener* _pipoPopupOpener = nullptr;
    // Tested before use, unlike _pipoPopupOpener, which must be there.
    Optional<IBlockDetailPopupOpener> _blockDetailPopupOpener;
    Optional<ICostumeDetailPopupOpener> _costumeDetailPopupOpener;

    // A copy, because timers and clicks need it after LoadContents has returned.
    MailContent _mail;
    // The index of a cell in the reward list is the index in here.
    std::vector<RewardPair> _rewards;
    // As the player pages through them.
    std::vector<PipoInfo> _pipos;
    // Like _pipos and _costumes, a part of _rewards in the same order, made anew by
    // CollectDetails.
    std::vector<BlockKey> _blocks;
    std::vector<CostumeItemKey> _costumes;
};

}
