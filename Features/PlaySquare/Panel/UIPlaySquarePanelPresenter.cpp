/*
 * Switches between the rooms and the maps of the square and passes requests on to the presenter
 * concerned. The code selects a tab through the button group just as a player does, and its event
 * leads to HandleOnChangeTab, which sets the state and reopens the list.
 */
#include "Features/PlaySquare/Panel/UIPlaySquarePanelPresenter.h"

#include "Features/PlaySquare/Lists/UIPlaySquareMapPresenter.h"
#include "Features/PlaySquare/Rooms/UIPlaySquareRoomListPresenter.h"
#include "Game/Previews/PlayMaps/PlayMapTextureRepo.h"

namespace Nimb::Game {

void UIPlaySquarePanelPresenter::OnAwake() {
    // Set in the name of this panel, so OnDestroy has to unset it with the same object, or it
    // would outlast the panel.
    _playMapTextureRemoveIgnoreFlag->Set(*this);
    // Has to be in place before LoadContents, whose selection reaches the presenters only through
    // this event.
    _tabs = _tabButtonGroup->OnSelectTab.Subscribe(
        [this](int tab) { HandleOnChangeTab(static_cast<PlaySquareTabType>(tab)); });
}

void UIPlaySquarePanelPresenter::OnDestroy() {
    _playMapTextureRemoveIgnoreFlag->Unset(*this);
    // The handler holds a bare this, so it must not be called once the panel is gone.
    _tabs.Dispose();
}

void UIPlaySquarePanelPresenter::LoadContents(PlaySquareTabType tabType) {
    // Forced, because the wanted tab may be the selected one already and its list is to be
    // reopened even then.
    _tabButtonGroup->SelectTab(static_cast<int>(tabType), Framework::Reselection::Forced);
}

void UIPlaySquarePanelPresenter::HandleOnChangeTab(PlaySquareTabType tabType) {
    _tabFSMController->SetStateWithoutTransition(static_cast<int>(tabType));
    tabType == PlaySquareTabType::Room ? _playSquareRoomListPresenter->ReopenPanel()
                                       : _playSquareMapPresenter->ReopenPanel();
}

void UIPlaySquarePanelPresenter::LoadContentsWithFocusMyPlayMap(PlayMapGuid guid) {
    LoadContents(PlaySquareTabType::Map);
    // Comes after the change of tab, since that reopens the map presenter and would otherwise
    // follow the focus.
    _playSquareMapPresenter->FocusMyPlayMap(guid);
}

Task<> UIPlaySquarePanelPresenter::SetExternMapSearch(PlayMapGuid guid) {
    LoadContents(PlaySquareTabType::Map);
    return _playSquareMapPresenter->SetExternMapSearch(guid);
}

void UIPlaySquarePanelPresenter::Describe(ComponentRecord<UIPlaySquarePanelPresenter>& record) {
    using Self = UIPlaySquarePanelPresenter;
    record.Fields<&Self::_playSquareRoomListPresenter, &Self::_playSquareMapPresenter, &Self::_tabButtonGroup,
                  &Self::_tabFSMController>();
    record.Injects<&Self::_playMapTextureRemoveIgnoreFlag>();
}

namespace {
const RegisterComponent<UIPlaySquarePanelPresenter> registeredUIPlaySquarePanelPresenter;
}

}
