/*
 * Declares the popup for one set of Pipos, which remembers its place in the collection table and
 * the page it shows. Opening, refreshing and stepping to a neighbour share LoadContents, which
 * checks the position. Claims run through _claiming, and the services arrive together as one
 * injected struct of references.
 */
#pragma once

#include <vector>

#include "Base/Types/PipoKeys.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Collections/Fwd.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Game/Flows/Pipos/PipoFullImageInfoPopupOpeners.h"

namespace Nimb::Data {
struct PipoCollectionInfo;
}

namespace Nimb::Game {

class CollectionGainFlow;
class PipoCollectionBookPanelServant;
class PipoCollectionBookService;
class UIPipoCollectionBookLevelRewardListPresenter;
class UIPipoCollectionBookSinglePipoPresenter;

// A set of Pipos and what it pays. Once that is taken, a second page pays for their levels.
class UIPipoCollectionBookDetailPopupPresenter : public Component, public Framework::IPopupRefresh {
public:
    // Holds references, so whatever they refer to has to outlive the popup that uses the struct.
    struct Services {
        const TextRepo& Texts;
        const PipoCollectionTable& Collections;
        const SeasonTable& Seasons;
        const PerkPipoRecordSet& Pipos;
        PipoCollectionBookService& Books;
        PipoCollectionBookPanelServant& Servant;
        PipoFullImageStoryInfoPopupOpener& Stories;
        CollectionGainFlow& Gains;
        Framework::Alert& Alert;
    };

    // By its place in the table.
    void LoadContents(int position);
    // Before the first successful load this passes -1, which LoadContents turns down without
    // touching the view.
    void Refresh() override { LoadContents(_infoIndex); }
    void OnClickPipo(PerkKey perkKey);
    void HandleOnClickReceiveCompleteReward();
    void HandleOnClickTogglePage();
    // At index 0 this asks for -1, which is turned down too, so the shown collection stays.
    void HandleOnClickGotoPrevCollection() { LoadContents(_infoIndex - 1); }
    void HandleOnClickGotoNextCollection() { LoadContents(_infoIndex + 1); }

    void OnDestroy() override;
    static void Describe(ComponentRecord<UIPipoCollectionBookDetailPopupPresenter>& record);

private:
    // Cast to int as the state of _pageFSMController: PipoList is 0 and RewardList is 1.
    // Reordering them here means reordering the controller's states.
    enum class PageState { PipoList, RewardList };
    // Cast to int for _rewardFSMController, so the order has to match its states as well.
    enum class RewardState { Begun, CanReceive, Received, Incomplete };

    const Data::PipoCollectionInfo& Info() const;
    void ShowTitle() const;
    void ShowPipos();
    void ShowReward() const;
    void ShowPage(PageState page);
    void UpdateRewardListGreenDot() const;
    Task<> ReceiveCompleteRewardAsync();

    Handle<Framework::UIElementImageAsync> _titleImage, _backgroundImage;
    Handle<UIText> _titleText, _progressText;
    // One handle for each slot on the page; a set with fewer Pipos leaves the last ones as coming
    // soon.
    std::vector<Handle<UIPipoCollectionBookSinglePipoPresenter>> _singlePipoPresenters;
    // Its states are those of rewards.
    Handle<Framework::SimpleFSMController> _rewardFSMController;
    // Its states are the pages.
    Handle<Framework::SimpleFSMController> _pageFSMController;
    Handle<Framework::UIContentsLoaderItemInfo> _itemInfo;
    Handle<SceneObject> _gotoPreviousCollectionButton, _gotoNextCollectionButton, _pageToggleButton;
    Handle<SceneObject> _rewardListGreenDotGO;
    Handle<UIPipoCollectionBookLevelRewardListPresenter> _rewardListPresenter;
    const Services* _services = nullptr;

    int _infoIndex = -1;
    // Survives a step to another collection: from the reward list the player lands on the
    // neighbour's reward list, provided the neighbour's toggle button is active, and otherwise on
    // its Pipos.
    PageState _currentPageState = PageState::PipoList;
    OneFlow _claiming;
};

}
