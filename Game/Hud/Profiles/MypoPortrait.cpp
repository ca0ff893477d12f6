/*
 * Fetches a portrait and puts it in place of the placeholder once it arrives. The overloads of
 * LoadContents turn their argument into an appearance and end in ShowAsync. _version, raised by
 * ShowAsync and Clear, tells which request is the latest.
 */
#include "Game/Hud/Profiles/MypoPortrait.h"

#include "Data/Tables/Pipos/PipoFashionTables.h"
#include "Engine/Tasks/IfAlive.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/StreetLife/Portraits/PipoPortraitRepo.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<MypoPortrait> registeredMypoPortrait;
}

void MypoPortrait::LoadContents(const PipoCostumeAppearance& appearance) {
    if (_appearances) ShowAsync(_appearances->ToPipoAppearance(&appearance));
}
void MypoPortrait::LoadContents(const PipoAppearance& appearance) { ShowAsync(appearance); }
void MypoPortrait::LoadContents(PipoPresetKey preset) {
    if (!_presets || !_appearances) return;
    const PipoPresetInfo* known = _presets->TryGetValue(preset);
    ShowAsync(known ? known->Appearance : _appearances->MypoSettings.DefaultAppearance);
}

void MypoPortrait::Clear() {
    // A request still waiting now fails its version check, so a late portrait cannot replace the
    // placeholder again.
    ++_version;
    if (_image) _image->Owner().SetActive(false);
    if (_placeholder) _placeholder->SetActive(true);
}

Task<> MypoPortrait::ShowAsync(PipoAppearance appearance) {
    if (!_portraits || !_image) co_return;
    // Two quick requests get 1 and 2. When the first one returns, it compares 1 with 2 and gives
    // up, whichever portrait arrives first. The image is tested again too, as it can go away
    // during the wait.
    const int version = ++_version;
    auto portrait = co_await IfAlive(*this, _portraits->GetPortraitAsync(appearance));
    if (version != _version || !_image) co_return;
    _image->SetTexture(std::move(portrait));
    _image->Owner().SetActive(true);
    if (_placeholder) _placeholder->SetActive(false);
}

void MypoPortrait::Describe(ComponentRecord<MypoPortrait>& record) {
    using Self = MypoPortrait;
    record.Fields<&Self::_image, &Self::_placeholder>();
    record.Injects<&Self::_portraits, &Self::_appearances, &Self::_presets>();
}

}
