/*
 * Turns the player's choice into a PlayMapStart. BeginAsync goes by the type that the variant
 * holds: a published map is downloaded, a preset is read from its file, and what remains gives an
 * empty map. TryBeginAsync stands in front of it and turns a failed read or download into a log
 * entry, an alert and an empty result.
 */
#include "Features/PlaySquare/OwnMaps/PlayMapStarts.h"

#include "Data/Files/PathTranslator.h"
#include "Data/Tables/PlayMaps/PlayMapTables.h"
#include "Engine/Core/Log.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Features/MultiPlay/Model/Settings/PlaySettingProperties.h"
#include "Features/MultiPlay/Props/PlayMapDownloader.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Framework/System/IAlert.h"
#include "Model/Records/PlayMaps/PlayMapInfoRecord.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

Task<std::optional<PlayMapStart>> PlayMapStarts::TryBeginAsync(CreatePlayMapSelectResult choice) const {
    try {
        co_return co_await BeginAsync(std::move(choice));
    } catch (const IoException&) {
        Log::Exception(std::current_exception(), this);
    } catch (const FormatException&) {
        Log::Exception(std::current_exception(), this);
    }
    // Reached only by way of the two handlers, since success returns inside the try. Exceptions of
    // other types go on to the caller, without an alert.
    _services.Alert.Pop(Data::TextKey("$client.MyMaps.LoadFailed"));
    co_return std::nullopt;
}

Task<PlayMapStart> PlayMapStarts::BeginAsync(CreatePlayMapSelectResult choice) const {
    if (const auto* copy = std::get_if<CreatePlayMapSelectResult_LoadCustomMap>(&choice)) {
        co_return co_await CopyAsync(copy->SelectedPlayMapInfoRecord->PlayMapGuid);
    }
    if (const auto* preset = std::get_if<CreatePlayMapSelectResult_LoadPreset>(&choice)) {
        co_return Read(*preset->PlayMapPresetInfo);
    }
    // Only NewCustomMap is left here. Properties, Village and Source keep their defaults.
    co_return PlayMapStart{.Map = std::make_shared<PlayMapEdited>(PlayMapEdited::New())};
}

Task<PlayMapStart> PlayMapStarts::CopyAsync(PlayMapGuid guid) const {
    // Lives in the coroutine frame, so it spans the whole download and also ends when that throws.
    const Framework::LoadingFlagScope loading(_services.Loading);
    const auto properties = std::make_shared<PlaySettingProperties>(_services.Music);
    DownloadedPlayMap map = co_await PlayMapDownloader::DownloadAsync(guid, _services.Api);
    // It remembers where the village was when the map was made.
    map.Village->UpdateAddress(_services.OwnVillage.CellAddress());
    co_return PlayMapStart{.Properties = properties,
                           .Map = std::make_shared<PlayMapEdited>(map.Content, *properties),
                           .Village = std::move(map.Village),
                           .Source = PlayMapCreateSourceInfo::LoadCustom(guid)};
}

PlayMapStart PlayMapStarts::Read(const Data::PlayMapPresetInfo& preset) const {
    // The map is built on *properties, so the start carries the shared pointer along to keep them
    // alive.
    const auto properties = std::make_shared<PlaySettingProperties>(_services.Music);
    return {.Properties = properties,
            .Map = std::make_shared<PlayMapEdited>(preset.ReadFromFile(_services.Paths), *properties),
            .Source = PlayMapCreateSourceInfo::LoadPreset(preset.Key)};
}

}
