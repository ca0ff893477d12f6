/*
 * Lets the player look through the themes of the creator challenge and choose one. OnStart pairs
 * the themes in the settings with the cells and pictures laid out in the popup, and gives each
 * cell a callback. A click on a cell leads through that callback to Select, which remembers the
 * key and shows the detail view with the blocks of the theme.
 */
#include "Features/CreatorStudio/Challenge/UICreatorChallengeBuildThemeSelectPopupPresenter.h"

#include "Data/Tables/Creators/CreatorChallengeTables.h"
#include "Data/Tables/Creators/CreatorSettings.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Previews/UIContentsLoaderBlockMesh.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICreatorChallengeBuildThemeSelectInfoCell>
    registeredUICreatorChallengeBuildThemeSelectInfoCell;
const RegisterComponent<UICreatorChallengeBuildThemeDetailPresenter>
    registeredUICreatorChallengeBuildThemeDetailPresenter;
const RegisterComponent<UICreatorChallengeBuildThemeSelectPopupPresenter>
    registeredUICreatorChallengeBuildThemeSelectPopupPresenter;
}

void UICreatorChallengeBuildThemeSelectInfoCell::LoadContents(std::function<void()> onClick,
                                                              const std::string& themeName, Sprite* picture) {
    _onClick = std::move(onClick);
    _text->Text = themeName;
    _image->Sprite = picture;
}

void UICreatorChallengeBuildThemeDetailPresenter::LoadContents(const CreatorChallengeThemeInfo& theme,
                                                               Sprite* picture) {
    _name->Text = (*_textRepo)[theme.Name];
    _desc->Text = (*_textRepo)[theme.Desc];
    _representImage->Sprite = picture;
    // The list asks for its items later, by index, so the callback must not outlive the theme
    // whose BlockKeys it refers to. The themes passed in by Select are rows of the theme table,
    // not copies.
    _blockLoopListView->Initialize(
        static_cast<int>(theme.BlockKeys.size()), [this, &blocks = theme.BlockKeys](ListView& view, int index) {
            ListViewItem& item = view.NewListViewItem();
            // The item needs its injected members before its block mesh is loaded below.
            item.InjectOnce(*_container);
            item.Owner().GetComponentInChildren<Framework::UIContentsLoaderBlockMesh>()->LoadContents(
                blocks.at(static_cast<std::size_t>(index)));
            return &item;
        });
}

// Cell, theme and picture belong together by index. With three cells and two themes, cells 0 and 1
// are filled and cell 2 is switched off. With four themes, the last one has no cell.
void UICreatorChallengeBuildThemeSelectPopupPresenter::OnStart() {
    const auto& themes = _creatorSettings->CreatorChallenge.Theme;
    for (std::size_t i = 0; i < _cells.size(); ++i) {
        _cells[i]->Owner().SetActive(i < themes.size());
        if (i >= themes.size()) continue;
        const CreatorChallengeThemeInfo& theme = (*_themeTable)[themes[i]];
        // There must be a picture for each theme that has a cell, since at() throws beyond the
        // end.
        Sprite* picture = _themeSprites.at(i).Get();
        // The callback keeps a reference to the table row, so the table has to stay in place as
        // long as the popup.
        _cells[i]->LoadContents([this, &theme, picture] { Select(theme, picture); }, (*_textRepo)[theme.Name], picture);
    }
    Show(ViewState::List);
}

void UICreatorChallengeBuildThemeSelectPopupPresenter::Show(ViewState state) const {
    // The enum value is the number of the state in the controller: 0 for the list, 1 for the
    // detail.
    _views->SetStateWithoutTransition(static_cast<int>(state));
}

void UICreatorChallengeBuildThemeSelectPopupPresenter::Select(const CreatorChallengeThemeInfo& theme, Sprite* picture) {
    // Only remembered here. The choice is not final until HandleOnClickSelectThemeDetail, so the
    // player can still go back and pick another.
    _selectedTheme = theme.Key;
    Show(ViewState::Detail);
    _themeDetail->LoadContents(theme, picture);
}

void UICreatorChallengeBuildThemeSelectInfoCell::Describe(
    ComponentRecord<UICreatorChallengeBuildThemeSelectInfoCell>& record) {
    using Self = UICreatorChallengeBuildThemeSelectInfoCell;
    record.Fields<&Self::_text, &Self::_image>();
    record.Operations<&Self::HandleOnClickCell>();
}

void UICreatorChallengeBuildThemeDetailPresenter::Describe(
    ComponentRecord<UICreatorChallengeBuildThemeDetailPresenter>& record) {
    using Self = UICreatorChallengeBuildThemeDetailPresenter;
    record.Fields<&Self::_name, &Self::_desc, &Self::_representImage, &Self::_blockLoopListView>();
    record.Injects<&Self::_textRepo, &Self::_container>();
}

void UICreatorChallengeBuildThemeSelectPopupPresenter::Describe(
    ComponentRecord<UICreatorChallengeBuildThemeSelectPopupPresenter>& record) {
    using Self = UICreatorChallengeBuildThemeSelectPopupPresenter;
    record.Fields<&Self::_cells, &Self::_themeSprites, &Self::_themeDetail, &Self::_views>();
    record.Operations<&Self::HandleOnClickBackThemeList, &Self::HandleOnClickSelectThemeDetail>();
    record.Injects<&Self::_creatorSettings, &Self::_themeTable, &Self::_textRepo>();
}

}
