#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Looks/Images/UIElementRawImageAsync.h"
#include "Framework/Pipeline/Actions/Widgets.h"
#include "Game/Hud/Fwd.h"
#include "World/Pipos/Fwd.h"

namespace Nimb::Game {

class PipoPortraitRepo;

// Shows the face of a player's own Pipo. Until there is one, a sign stands in its place.
class MypoPortrait : public Component, public Framework::IMypoProfileImagePresenter {
public:
    void LoadContents(const PipoCostumeAppearance& appearance) override;
    void LoadContents(const PipoAppearance& appearance) override;
    // The usual looks for one that there is not.
    void LoadContents(PipoPresetKey preset) override;
    void Clear() override;
    static void Describe(ComponentRecord<MypoPortrait>& record);

private:
    Task<> ShowAsync(PipoAppearance appearance);

    Handle<Framework::UIElementRawImageAsync> _image;
    Handle<SceneObject> _placeholder;
    Optional<PipoPortraitRepo> _portraits;
    Optional<PipoAppearanceServiceCollection> _appearances;
    Optional<PipoPresetTable> _presets;
    int _version = 0;
};

}
