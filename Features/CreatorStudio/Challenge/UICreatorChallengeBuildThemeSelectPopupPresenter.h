/*
 * Declares the popup for choosing a challenge theme, with its cells and its detail view. Code that
 * needs the choice waits on WaitForSelectCompleteAsync, while clicks move between the list and the
 * detail. The wait ends with the selected key when the player confirms, or as cancelled when the
 * popup is destroyed first.
 */
#pragma once

#include <functional>
#include <vector>

#include "Engine/Interface/ListView.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Game/Openers/BuildMode.h"

namespace Nimb::Game {

class UICreatorChallengeBuildThemeSelectInfoCell : public Component {
public:
    void LoadContents(std::function<void()> onClick, const std::string& themeName, Sprite* picture);
    // Needs LoadContents first, as calling an empty std::function throws.
    void HandleOnClickCell() { _onClick(); }
    static void Describe(ComponentRecord<UICreatorChallengeBuildThemeSelectInfoCell>& record);

private:
    Handle<UIText> _text;
    Handle<UIImage> _image;
    std::function<void()> _onClick;
};

// What a theme asks for, with the blocks that go with it.
class UICreatorChallengeBuildThemeDetailPresenter : public Component {
public:
    void LoadContents(const CreatorChallengeThemeInfo& theme, Sprite* picture);
    static void Describe(ComponentRecord<UICreatorChallengeBuildThemeDetailPresenter>& record);

private:
    Handle<UIText> _name, _desc;
    Handle<UIImage> _representImage;
    Handle<ListView> _blockLoopListView;
    const TextRepo* _textRepo = nullptr;
    Container* _container = nullptr;
};

// Lets players choose what they build to become creators.
class UICreatorChallengeBuildThemeSelectPopupPresenter : public Component, public ICreatorChallengeThemeSelection {
public:
    void OnStart() override;
    // Frees whoever still waits when the popup goes away without a choice. After a choice this
    // changes nothing.
    void OnDestroy() override { _tcs.TrySetCancelled(); }
    Task<CreatorChallengeThemeKey> WaitForSelectCompleteAsync() override { return _tcs.GetTask(); }
    void HandleOnClickBackThemeList() { Show(ViewState::List); }
    // The first confirmation counts, and further clicks have no effect.
    void HandleOnClickSelectThemeDetail() { _tcs.TrySetResult(_selectedTheme); }
    static void Describe(ComponentRecord<UICreatorChallengeBuildThemeSelectPopupPresenter>& record);

private:
    // The order matters, as the values are used as state numbers of _views.
    enum class ViewState { List, Detail };

    void Show(ViewState state) const;
    void Select(const CreatorChallengeThemeInfo& theme, Sprite* picture);

    // The number of cells is the limit for how many themes can be offered.
    std::vector<Handle<UICreatorChallengeBuildThemeSelectInfoCell>> _cells;
    // In the order in which the themes are offered.
    std::vector<Handle<Sprite>> _themeSprites;
    Handle<UICreatorChallengeBuildThemeDetailPresenter> _themeDetail;
    Handle<Framework::SimpleFSMController> _views;
    const CreatorSettings* _creatorSettings = nullptr;
    const CreatorChallengeThemeTable* _themeTable = nullptr;
    const TextRepo* _textRepo = nullptr;

    // Set by Select, the only way into the detail view, so it is filled before the player can
    // confirm there. Going back to the list does not clear it.
    CreatorChallengeThemeKey _selectedTheme;
    CompletionSource<CreatorChallengeThemeKey> _tcs;
};

}
