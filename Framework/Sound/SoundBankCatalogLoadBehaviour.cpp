/*
 * Runs the sound player's bank setup for the chosen catalogs. It begins in OnStart when _autoLoad
 * is set, or with a caller of ExecuteAsync. LoadBankCatalogAsync picks the catalogs by flag, and
 * what they give goes to InitBankAsync as one list.
 */
#include "Framework/Sound/SoundBankCatalogLoadBehaviour.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Framework/Sound/SoundPlayer.h"

namespace Nimb::Framework {

namespace {

constexpr DebugLogger bankCatalogLogger{"SoundBankCatalogLoadBehaviour"};

const RegisterSettings<SoundBankCatalog> registeredSoundBankCatalog;
const RegisterComponent<SoundBankCatalogLoadBehaviour> registeredSoundBankCatalogLoadBehaviour;

}

void SoundBankCatalog::Describe(Record<SoundBankCatalog>& record) {
    record.Field("AssetBanks", &SoundBankCatalog::AssetBanks);
}

void SoundBankCatalogLoadBehaviour::OnStart() {
    // Nobody awaits this task; ExecuteAsync itself logs what InitBankAsync throws.
    if (_autoLoad) ExecuteAsync();
}

std::vector<SoundBankCatalog*> SoundBankCatalogLoadBehaviour::LoadBankCatalogAsync(SoundBankCatalogType type) {
    std::vector<SoundBankCatalog*> catalogs;
    const auto add = [&](SoundBankCatalogType flag, const char* path) {
        if (!Overlaps(type, flag)) return;
        // One that is missing is logged there.
        if (auto* catalog = AssetCatalog::BuiltIn().Load<SoundBankCatalog>(path)) catalogs.push_back(catalog);
    };
    // Both flags may be set at once; the Init catalog then comes first.
    add(SoundBankCatalogType::Init, SoundInitBankCatalogPath);
    add(SoundBankCatalogType::Update, SoundUpdateBankCatalogPath);
    return catalogs;
}

Task<> SoundBankCatalogLoadBehaviour::ExecuteAsync() {
    std::vector<TextAsset*> banks;
    for (const SoundBankCatalog* catalog : LoadBankCatalogAsync(_type)) {
        // GetAssetBank returns an empty list, yet InitBankAsync is still awaited below, as the
        // player has to be made ready.
        const std::vector<TextAsset*> more = catalog->GetAssetBank();
        banks.insert(banks.end(), more.begin(), more.end());
    }
    if (!_soundPlayer) co_return;
    try {
        co_await _soundPlayer->InitBankAsync(std::move(banks));
    } catch (...) {
        bankCatalogLogger.Exception(std::current_exception());
    }
}

void SoundBankCatalogLoadBehaviour::Describe(ComponentRecord<SoundBankCatalogLoadBehaviour>& record) {
    using Self = SoundBankCatalogLoadBehaviour;
    record.Field("_type", &Self::_type);
    record.Field("_autoLoad", &Self::_autoLoad);
    record.Injects<&Self::_soundPlayer>();
}

}
