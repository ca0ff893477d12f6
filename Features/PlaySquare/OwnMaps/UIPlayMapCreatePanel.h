#pragma once

#include <optional>
#include <vector>

#include "Base/Records/PlayMapPacked.h"
#include "Engine/Interface/GridView.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/PlaySquare/Fwd.h"

namespace Nimb::Data {
class PathTranslator;
class PlayMapBgmTable;
class PlayMapPresetTable;
struct PlayMapPresetInfo;
}
namespace Nimb::Network {
struct IMultiPlayApi;
}

namespace Nimb::Game {

// With what a new map begins.
struct PlayMapStart {
    // The map looks its settings up there. None for an empty one.
    std::shared_ptr<const PlaySettingProperties> Properties;
    std::shared_ptr<PlayMapEdited> Map;
    // That of a copied map. None for the player's own village of today.
    std::shared_ptr<VillageRecord> Village;
    PlayMapCreateSourceInfo Source;
};

// One of the ways to begin.
class UIPlayMapCreateCell : public Component {
public:
    std::function<void()> OnChosen;

    void LoadContents(const std::string& name, const std::string& description);
    void HandleOnClick() { OnChosen(); }
    static void Describe(ComponentRecord<UIPlayMapCreateCell>& record);

private:
    Handle<UIText> _nameText, _descText;
};

// An empty map, the games that come as presets, and copies of what the player has published.
class UIPlayMapCreatePanel : public Component {
public:
    // None when the player leaves.
    Task<std::optional<PlayMapStart>> WaitForResultAsync();

    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIPlayMapCreatePanel>& record);

private:
    struct Choice {
        std::string Name, Description;
        std::function<Task<PlayMapStart>()> Begin;
    };

    void AddPresets();
    void AddCopies();
    Task<PlayMapStart> LoadPresetAsync(const Data::PlayMapPresetInfo& preset) const;
    Task<PlayMapStart> CopyAsync(PlayMapGuid guid) const;
    ListViewItem* GetCell(int index);
    Task<> ChooseAsync(int index);

    Handle<GridView> _gridView;
    const Data::PlayMapPresetTable* _presets = nullptr;
    const Model::PlayMapInfoRecordSet* _maps = nullptr;
    const Data::PathTranslator* _paths = nullptr;
    const TextRepo* _textRepo = nullptr;
    Network::IMultiPlayApi* _api = nullptr;
    const Data::PlayMapBgmTable* _music = nullptr;
    std::vector<Choice> _choices;
    std::optional<CompletionSource<std::optional<PlayMapStart>>> _completion;
    OneFlow _flow;
};

}
