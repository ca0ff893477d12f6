#pragma once

#include "Engine/Interface/UIImage.h"
#include "Engine/Rendering/Texture.h"
#include "Engine/Tasks/Task.h"
#include "Features/LiveOps/MasterLevel/Fwd.h"

namespace Nimb::Game {

// The player's own Pipo greets him from the edge of the panel.
class UIMasterFigurePresenter : public Component {
public:
    void OnStart() override { ShowAsync(); }
    static void Describe(ComponentRecord<UIMasterFigurePresenter>& record);

private:
    Task<> ShowAsync();

    // Hidden until the picture is there.
    Handle<RawImage> _image;
    Handle<SceneObject> _photoBooth;
    std::string _pose;
    int _frame = 0;
    const MypoRecord* _mypo = nullptr;
    const PipoAppearanceServiceCollection* _appearances = nullptr;

    Owned<Texture2D> _photo;
};

}
