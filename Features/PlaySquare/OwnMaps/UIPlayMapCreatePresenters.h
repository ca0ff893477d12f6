/*
 * Lets the player pick what a new map starts from, out of a list of maps or of presets. The base
 * holds the grid, the container and the pending result, while a derived class supplies the
 * contents and fills one cell by its index. A caller awaits WaitForResultAsync, and both the close
 * button and the destruction of the list hand an empty result to Choose.
 */
#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "Engine/Interface/GridView.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/PlaySquare/OwnMaps/PlayMapStarts.h"

namespace Nimb::Data {
class PlayMapPresetTable;
class TextRepo;
}
namespace Nimb::Framework {
class UIElementImageAsync;
}

namespace Nimb::Game {

// A list of maps to begin with, over the other ways to begin.
class UIPlayMapCreatePresenterBase : public Component {
public:
    virtual void LoadContents() = 0;
    // None when the player closes the list.
    Task<std::optional<CreatePlayMapSelectResult>> WaitForResultAsync() { return _completion.emplace().GetTask(); }
    void HandleOnClickClose() { Choose(std::nullopt); }

    // Takes the same path as the close button, so that a caller who still waits can be answered
    // when the list goes away.
    void OnDestroy() override { Choose(std::nullopt); }
    static void Describe(ComponentRecord<UIPlayMapCreatePresenterBase>& record);

protected:
    void Choose(std::optional<CreatePlayMapSelectResult> result);
    void ShowCells(std::size_t count);
    virtual void LoadCell(SceneObject& cell, std::size_t index) = 0;

private:
    ListViewItem* GetCell(int index);

    Handle<GridView> _listView;
    Container* _container = nullptr;
    bool _isInitialized = false;
    // Empty until somebody waits. Each WaitForResultAsync puts a new source here and destroys the
    // one before, so only one caller may wait at a time.
    std::optional<CompletionSource<std::optional<CreatePlayMapSelectResult>>> _completion;
};

// The maps that the player has published, the newest first.
class UIPlayMapCreatePresenter_LoadCustomMap : public UIPlayMapCreatePresenterBase {
public:
    void LoadContents() override;
    static void Describe(ComponentRecord<UIPlayMapCreatePresenter_LoadCustomMap>& record);

private:
    void LoadCell(SceneObject& cell, std::size_t index) override;

    const PlayMapInfoRecordSet* _playMapInfoRecordSet = nullptr;
    // Shared, so a record that is listed here lives on even if its other owners let go of it.
    std::vector<std::shared_ptr<PlayMapInfoRecord>> _playMapInfoRecords;
};

class UIPlayMapCreatePresenter_LoadPreset : public UIPlayMapCreatePresenterBase {
public:
    void LoadContents() override;
    static void Describe(ComponentRecord<UIPlayMapCreatePresenter_LoadPreset>& record);

private:
    void LoadCell(SceneObject& cell, std::size_t index) override;

    const Data::PlayMapPresetTable* _playMapPresetTable = nullptr;
};

class UIMyPlayMapPresetCellPresenter : public Component {
public:
    // Has to come before the first click, because HandleOnClick calls the function without a check
    // and an empty std::function throws.
    void Init(std::function<void()> onClick) { _onClick = std::move(onClick); }
    void LoadContents(const Data::PlayMapPresetInfo& presetInfo);
    void HandleOnClick() { _onClick(); }
    static void Describe(ComponentRecord<UIMyPlayMapPresetCellPresenter>& record);

private:
    Handle<Framework::UIElementImageAsync> _thumbnail;
    Handle<UIText> _nameText, _descText;
    const Data::TextRepo* _textRepo = nullptr;
    std::function<void()> _onClick;
};

}
