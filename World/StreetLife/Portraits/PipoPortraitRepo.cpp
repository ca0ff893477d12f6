/*
 * Finds a portrait for a resident by its asset address, and for any other looks by a hash of them.
 * A request by looks tries the textures still in memory, then the saved file, then the photo
 * booth, and Keep enters what was found. Callers get a Share that holds the texture. The map of
 * shown textures holds them weakly and the short list of recent ones strongly, so a texture goes
 * when it has dropped off the list and its last share is gone.
 */
#include "World/StreetLife/Portraits/PipoPortraitRepo.h"

#include "Base/Scenes/Tasks.h"
#include "Base/Types/DebugLogger.h"
#include "Base/Types/Value.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Core/Format.h"
#include "Engine/Core/Log.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Assets/AssetCatalogUtils.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/StreetLife/Portraits/PipoPhotoBooth.h"
#include "World/StreetLife/Portraits/PipoPortraitGeneratorSetting.h"
#include "World/StreetLife/Portraits/PipoPortraitIO.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger pipoPortraitRepoLogger{"PipoPortraitRepo"};
const RegisterSettings<PipoPortraitGeneratorSetting> registeredPipoPortraitGeneratorSetting;

constexpr std::size_t RecentPortraits = 30;

// The same in every run, since it names a file.
int HashOf(const PipoAppearance& looks) {
    int hash = CombineHash(looks.SkinColorFashionKey.GetValue(), looks.HairColorFashionKey.GetValue());
    // The parts and their order go into the file names, so after a change here saved pictures may
    // no longer be found.
    for (const auto& part : {looks.HairFashionKey, looks.EyebrowFashionKey, looks.EyeFashionKey, looks.MouthFashionKey,
                             looks.TopFashionKey, looks.BottomFashionKey, looks.AccFaceFashionKey,
                             looks.AccBreastFashionKey, looks.AccWaistFashionKey, looks.CoatFashionKey}) {
        const int key = part.HasValue() ? part.Value().GetValue() : 0;
        // Whether a part is there is mixed in by itself, so a missing part (0, 0) differs from one
        // whose key is 0 (1, 0).
        hash = CombineHash(hash, CombineHash(part.HasValue() ? 1 : 0, key));
    }
    return hash;
}

}

std::string PipoPortraitGeneratorSetting::GetAssetKey(PerkKey key) const {
    // With the default pattern, key 12 gives "Icon_PerkPipo_12".
    return FormatText(PipoPortraitKey, key.GetValue());
}

void PipoPortraitGeneratorSetting::Describe(Record<PipoPortraitGeneratorSetting>& record) {
    using Self = PipoPortraitGeneratorSetting;
    record.Fields<&Self::PipoPortraitKey, &Self::DefaultPipoPortraitKey>();
}

// One caller's hold on a texture. When it ends, the texture goes to the newest end of the recent
// list, so a picture that has just left the screen is the last to be dropped.
class PipoPortraitRepo::Share : public ManagedTexture {
public:
    Share(PipoPortraitRepo& repo, int looksHash, std::shared_ptr<Texture2D> texture)
        : _repo(repo), _looksHash(looksHash), _texture(std::move(texture)) {}
    ~Share() override {
        // A share may outlive the repo, and then it just lets go of the texture.
        if (_repo) _repo->Keep(_looksHash, std::move(_texture));
    }
    Engine::Texture* Texture() const override { return _texture.get(); }

private:
    Handle<PipoPortraitRepo> _repo;
    int _looksHash;
    std::shared_ptr<Texture2D> _texture;
};

PipoPortraitRepo::PipoPortraitRepo(const PipoAppearanceServiceCollection& appearances) : _appearances(appearances) {}

Task<Texture*> PipoPortraitRepo::GetPortraitAsync(PerkKey key) {
    if (!_setting) {
        _setting =
            co_await AssetCatalog::Instance().LoadAsync<PipoPortraitGeneratorSetting>("PipoPortraitGeneratorSetting");
    }
    const std::string address = _setting->GetAssetKey(key);
    const bool exists = co_await AssetCatalogUtils::CheckIfAssetExistsAsync(address);
    if (!exists) pipoPortraitRepoLogger.ResourceNotExists(address);
    co_return co_await AssetCatalog::Instance().LoadAsync<Texture2D>(exists ? address
                                                                            : _setting->DefaultPipoPortraitKey);
}

Task<std::unique_ptr<ManagedTexture>> PipoPortraitRepo::GetPortraitAsync(PipoAppearance appearance) {
    const int looksHash = HashOf(appearance);
    if (!Find(looksHash)) {
        // The lambda refers to variables of this coroutine, which stay alive while it waits.
        // ProvideAsync takes both by value and so has its own copies.
        const std::function<Task<>()> provide = [&] { return ProvideAsync(appearance, looksHash); };
        co_await _requests.Get(looksHash, provide);
    }
    // Keep has put the texture on the recent list, which holds it until the share does.
    co_return std::make_unique<Share>(*this, looksHash, Find(looksHash));
}

Task<> PipoPortraitRepo::ProvideAsync(PipoAppearance appearance, int looksHash) {
    // The folder is listed once, at the first request that needs it. RenderAsync relies on the set
    // being there.
    if (!_savedFiles) _savedFiles = PipoPortraitIO::GetSavedPortraitList();
    std::shared_ptr<Texture2D> texture;
    if (_savedFiles->contains(looksHash)) texture = co_await TryReadAsync(looksHash);
    if (!texture) texture = co_await RenderAsync(appearance, looksHash);
    texture->Wrap = WrapMode::Clamp;
    // Comes last because RenderAsync needs the pixels for the file.
    texture->ReleasePixels();
    Keep(looksHash, std::move(texture));
}

Task<std::shared_ptr<Texture2D>> PipoPortraitRepo::TryReadAsync(int looksHash) {
    try {
        co_return std::make_shared<Texture2D>(co_await PipoPortraitIO::ReadAsync(looksHash));
    } catch (const OperationCancelledException&) {
        // Cancelling says nothing about the file, so it must not lead to a new photo.
        throw;
    } catch (...) {
        // Taken anew instead.
        Log::Exception(std::current_exception(), this);
        co_return nullptr;
    }
}

Task<std::shared_ptr<Texture2D>> PipoPortraitRepo::RenderAsync(PipoAppearance appearance, int looksHash) {
    CompletionSource<> turn;
    const Subscription endOfTurn([turn]() mutable { turn.SetResult(); });
    // Each call leaves its own task as the last one and waits for the one before, so of A, B and
    // C, C waits for B and B for A. The turn is ended by a scope object, so an exception does not
    // block those behind it.
    co_await std::exchange(_lastRender, turn.GetTask());
    const PipoAppearanceAsset looks = co_await _appearances.LoadAsync(std::move(appearance), PipoQuality::High);
    if (!_photoBooth) _photoBooth = Templates::Instantiate(_appearances.AssetBundle.LoadPipoPhotoBooth());
    const std::shared_ptr<Texture2D> texture = _photoBooth->GetComponent<PipoPhotoBooth>()->TakePhoto(looks);
    // Nobody waits for the file, so the portrait is shown without delay. The hash is listed at
    // once; should the file turn out unreadable later, TryReadAsync returns null and the photo is
    // taken again.
    WithExceptionLogger(PipoPortraitIO::WriteAsync(looksHash, texture->Pixels()));
    _savedFiles->insert(looksHash);
    co_return texture;
}

void PipoPortraitRepo::Keep(int looksHash, std::shared_ptr<Texture2D> texture) {
    // The weak entry is made before the texture is moved away below.
    _shown[looksHash] = texture;
    // Removing the old entry keeps each hash on the list once and makes it the newest. A call adds
    // one entry at most, so dropping one is enough: the 31st pushes out the first.
    std::erase_if(_recent, [&](const Portrait& portrait) { return portrait.LooksHash == looksHash; });
    _recent.push_back({looksHash, std::move(texture)});
    if (_recent.size() > RecentPortraits) _recent.pop_front();
    // Done after the drop, so that a texture which ended with it loses its entry in the same call.
    std::erase_if(_shown, [](const auto& entry) { return entry.second.expired(); });
}

std::shared_ptr<Texture2D> PipoPortraitRepo::Find(int looksHash) {
    const auto found = _shown.find(looksHash);
    // Null stands for both a hash never seen and a texture that has since gone.
    return found == _shown.end() ? nullptr : found->second.lock();
}

void PipoPortraitRepo::UnloadAllLoadedTextures() {
    // Textures held by a share live on, but are no longer found here until that share ends and
    // gives them back.
    _recent.clear();
    _shown.clear();
}

void PipoPortraitRepo::Dispose() {
    UnloadAllLoadedTextures();
    // The booth was instantiated by this repo and is removed with it.
    Destroy(_photoBooth.Get());
}

}
