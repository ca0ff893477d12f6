#pragma once

#include <vector>

#include "Base/Types/Flags.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Sound/ISplashExecuteProcessor.h"
#include "Framework/Sound/SoundBankCatalog.h"

namespace Nimb::Framework {

enum class SoundBankCatalogType { None = 0, Init = 1, Update = 2 };

// Gets the sound player ready at the start of the program.
class SoundBankCatalogLoadBehaviour : public Component, public ISplashExecuteProcessor {
public:
    static constexpr const char* SoundInitBankCatalogPath = "SoundInitBankCatalog";
    static constexpr const char* SoundUpdateBankCatalogPath = "SoundUpdateBankCatalog";

    // A failure is logged: the game also runs without its sounds.
    Task<> ExecuteAsync() override;
    static std::vector<SoundBankCatalog*> LoadBankCatalogAsync(SoundBankCatalogType type);

    void OnStart() override;
    static void Describe(ComponentRecord<SoundBankCatalogLoadBehaviour>& record);

private:
    SoundBankCatalogType _type = SoundBankCatalogType::None;
    bool _autoLoad = false;
    Optional<SoundPlayer> _soundPlayer;
};

}

template <>
inline constexpr bool Nimb::Base::IsFlags<Nimb::Framework::SoundBankCatalogType> = true;
