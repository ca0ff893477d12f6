#pragma once

#include <deque>
#include <memory>
#include <optional>
#include <set>
#include <unordered_map>

#include "Base/Records/PipoAppearance.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Rendering/Texture.h"
#include "Framework/Looks/Images/ManagedTexture.h"
#include "Network/Requests/JoinedRequests.h"
#include "World/Pipos/Fwd.h"

namespace Nimb::Game {

class PipoPhotoBooth;
class PipoPortraitGeneratorSetting;

// Small pictures of Pipos, for the interface. Residents have drawn ones, all others are photographed, and their
// pictures kept for the next time.
class PipoPortraitRepo : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    explicit PipoPortraitRepo(const PipoAppearanceServiceCollection& appearances);

    // Logs it when a resident has none, and gives a plain one.
    Task<Texture*> GetPortraitAsync(PerkKey key);
    // The picture lasts as long as somebody holds a share in it, and a little longer. Throws what loading the looks
    // throws.
    Task<std::unique_ptr<ManagedTexture>> GetPortraitAsync(PipoAppearance appearance);
    void UnloadAllLoadedTextures();
    void Dispose() override;

private:
    class Share;
    struct Portrait {
        int LooksHash;
        std::shared_ptr<Texture2D> Texture;
    };

    Task<> ProvideAsync(PipoAppearance appearance, int looksHash);
    Task<std::shared_ptr<Texture2D>> TryReadAsync(int looksHash);
    Task<std::shared_ptr<Texture2D>> RenderAsync(PipoAppearance appearance, int looksHash);
    void Keep(int looksHash, std::shared_ptr<Texture2D> texture);
    std::shared_ptr<Texture2D> Find(int looksHash);

    const PipoAppearanceServiceCollection& _appearances;
    Handle<SceneObject> _photoBooth;
    Handle<PipoPortraitGeneratorSetting> _setting;
    Network::JoinedRequests<int, void> _requests;
    // One at a time, since there is one booth.
    Task<> _lastRender;
    // Those in use, whoever keeps them.
    std::unordered_map<int, std::weak_ptr<Texture2D>> _shown;
    // The latest ones, so that scrolling back shows them at once. The oldest stands first.
    std::deque<Portrait> _recent;
    std::optional<std::set<int>> _savedFiles;
};

}
