#pragma once

#include <set>
#include <string>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Sound/SoundInstance.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Sound/Fwd.h"

namespace Nimb::Framework {

// How a download of a bank ended.
struct LoadBankResult {
    bool RequestSuccess = false;
    std::string BankName = {};
    bool IsNotBankType = true;
    bool BankLoadSuccess = false;
    bool IsBankReplaced = false;
};

// For those who make the sounds: plays any event, and takes banks from the web into the running game.
class UIJukeBoxPopup : public Component {
public:
    void HandleOnClickPlayButton();
    void HandleOnClickBankDownAndLoadButton();

    // One after the other. The player has to wait meanwhile.
    Task<> LoadBankAsync(std::string bankUrl, std::string assetBankUrl);
    Task<> LoadBankAsync(std::string url);
    Task<LoadBankResult> LoadBankWithUrl(std::string url);
    // Turns a link that a file was shared by into one that downloads it. False for any other address.
    static bool TryConvertGoogleDriveUrlToDirectDownloadUrl(std::string_view sourceUrl, std::string& downloadUrl);

    void OnStart() override;
    void OnDestroy() override { StopLastPlaySound(); }
    static void Describe(ComponentRecord<UIJukeBoxPopup>& record);

private:
    void AddLog(const std::string& text);
    void RefreshLog();
    void AddAndRefreshLog(const std::string& text);
    void RefreshLoadedBankText();
    void StopLastPlaySound();
    void Report(const std::string& url, const LoadBankResult& result);

    Handle<UIText> _logText;
    Handle<UIText> _loadedBankText;
    Handle<InputField> _playInputField;
    Handle<InputField> _bankUrlField;
    Handle<InputField> _assetBankUrlField;
    bool _bankLoading = false;
    SoundInstance _lastPlaySoundEventInstance;
    // The newest line first.
    std::string _log;
    std::set<std::string> _loadedBankNames;
    SoundPlayer* _soundPlayer = nullptr;
    Optional<ILoadingFlag> _loadingFlag;
};

}
