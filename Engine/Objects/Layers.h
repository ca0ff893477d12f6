#pragma once

namespace Nimb::Engine {

// What the numbers of layers stand for. Cameras and physics choose objects by them.
enum Layer {
    WorldLayer = 0,
    IgnoreRaycastLayer = 2,
    EffectLayer = 3,
    InterfaceLayer = 5,
    DisguiseColliderLayer = 9,
    PinLayer = 10,
    HiddenLayer = 16,
    RenderTextureLayer = 17,
    StockInstanceAreaBlockerLayer = 18,
};

}
