/*
 * Offers all ways to begin a map in a single grid and delivers the finished PlayMapStart. OnStart
 * fills _choices, where each entry has its texts and a function that makes the start, so the grid
 * and ChooseAsync need not know which kind they deal with. A click runs that function in _flow,
 * and its result completes the task from WaitForResultAsync. When the panel is destroyed first,
 * the waiter gets an empty result.
 */
#include "Features/PlaySquare/OwnMaps/UIPlayMapCreatePanel.h"

#include "Data/Files/PathTranslator.h"
#include "Data/Tables/PlayMaps/PlayMapTables.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Features/MultiPlay/Model/Settings/PlaySettingProperties.h"
#include "Features/MultiPlay/Props/PlayMapDownloader.h"
#include "Model/Records/PlayMaps/PlayMapInfoRecord.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

void UIPlayMapCreateCell::LoadContents(const std::string& name, const std::string& description) {
    _nameText->Text = name;
    _descText->Text = description;
}

void UIPlayMapCreateCell::Describe(ComponentRecord<UIPlayMapCreateCell>& record) {
    using Self = UIPlayMapCreateCell;
    record.Fields<&Self::_nameText, &Self::_descText>();
    record.Operations<&Self::HandleOnClick>();
}

void UIPlayMapCreatePanel::OnStart() {
    // Wrapped in a finished task, because Begin has to return one even where there is nothing to
    // wait for.
    const auto empty = [] {
        return Task<PlayMapStart>::FromResult({.Map = std::make_shared<PlayMapEdited>(PlayMapEdited::New())});
    };
    _choices.push_back({(*_textRepo)[TextKey("$client.MyMaps.Empty")],
                        (*_textRepo)[TextKey("$client.MyMaps.EmptyDescription")], empty});
    AddPresets();
    AddCopies();
    // Comes last, as it takes the final count. The empty map is first, then the presets, then the
    // copies: with three presets and two published maps there are six cells, 0 for the empty map,
    // 1 to 3 for presets, 4 and 5 for copies.
    _gridView->Initialize(static_cast<int>(_choices.size()),
                          [this](GridView&, int index, int, int) { return GetCell(index); });
}

void UIPlayMapCreatePanel::AddPresets() {
    for (const Data::PlayMapPresetInfo& preset : *_presets) {
        // Holds a reference to the table's own entry, not to the loop variable, so the table has
        // to keep its entries in place while the panel lives.
        _choices.push_back({(*_textRepo)[preset.Name], (*_textRepo)[preset.Desc],
                            [&preset, this] { return LoadPresetAsync(preset); }});
    }
}

void UIPlayMapCreatePanel::AddCopies() {
    for (const auto& map : _maps->List()) {
        // Maps still being edited are not offered as copies.
        if (map->Status != Model::PlayMapStatus::Published) continue;
        // Only the id is captured, so the choice does not depend on the record after this.
        _choices.push_back({map->MapName, (*_textRepo)[TextKey("$client.MyMaps.Copy")],
                            [guid = map->PlayMapGuid, this] { return CopyAsync(guid); }});
    }
}

// Awaits nothing. It is a coroutine so that it fits Begin, just as CopyAsync does.
Task<PlayMapStart> UIPlayMapCreatePanel::LoadPresetAsync(const Data::PlayMapPresetInfo& preset) const {
    const auto properties = std::make_shared<PlaySettingProperties>(*_music);
    // The map is built on *properties, and the start shares their ownership so that they last as
    // long as it does.
    co_return PlayMapStart{.Properties = properties,
                           .Map = std::make_shared<PlayMapEdited>(preset.ReadFromFile(*_paths), *properties),
                           .Source = PlayMapCreateSourceInfo::LoadPreset(preset.Key)};
}

Task<PlayMapStart> UIPlayMapCreatePanel::CopyAsync(PlayMapGuid guid) const {
    const auto properties = std::make_shared<PlaySettingProperties>(*_music);
    DownloadedPlayMap map = co_await PlayMapDownloader::DownloadAsync(guid, *_api);
    // The content is read into the map, while the village is moved out of the download and so
    // belongs to the start alone.
    co_return PlayMapStart{.Properties = properties,
                           .Map = std::make_shared<PlayMapEdited>(map.Content, *properties),
                           .Village = std::move(map.Village),
                           .Source = PlayMapCreateSourceInfo::LoadCustom(guid)};
}

ListViewItem* UIPlayMapCreatePanel::GetCell(int index) {
    ListViewItem& item = _gridView->NewListViewItem();
    auto& cell = *item.GetComponent<UIPlayMapCreateCell>();
    const Choice& choice = _choices.at(static_cast<std::size_t>(index));
    // Set on each call, as the cell may have stood for another index before. The index is copied,
    // because the click comes long after this method has returned.
    cell.OnChosen = [=, this] { _flow.Run([=, this] { return ChooseAsync(index); }); };
    cell.LoadContents(choice.Name, choice.Description);
    return &item;
}

Task<> UIPlayMapCreatePanel::ChooseAsync(int index) {
    PlayMapStart start = co_await IfAlive(*this, _choices.at(static_cast<std::size_t>(index)).Begin());
    // Taken out before it is completed, so a second choice finds nothing to complete and its start
    // is dropped until somebody waits again.
    if (auto completion = std::exchange(_completion, std::nullopt)) completion->TrySetResult(std::move(start));
}

Task<std::optional<PlayMapStart>> UIPlayMapCreatePanel::WaitForResultAsync() { return _completion.emplace().GetTask(); }

void UIPlayMapCreatePanel::OnDestroy() {
    // Without this the caller would wait on for a panel that is gone.
    if (auto completion = std::exchange(_completion, std::nullopt)) completion->TrySetResult(std::nullopt);
}

void UIPlayMapCreatePanel::Describe(ComponentRecord<UIPlayMapCreatePanel>& record) {
    using Self = UIPlayMapCreatePanel;
    record.Fields<&Self::_gridView>();
    record.Injects<&Self::_presets, &Self::_maps, &Self::_paths, &Self::_textRepo, &Self::_api, &Self::_music>();
}

namespace {
const RegisterComponent<UIPlayMapCreateCell> registeredUIPlayMapCreateCell;
const RegisterComponent<UIPlayMapCreatePanel> registeredUIPlayMapCreatePanel;
}

}
