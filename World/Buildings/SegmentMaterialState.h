#pragma once

namespace Nimb::Game {

enum class SegmentMaterialType { Effect = 0, PostTransparent = 1, Fade = 2, Original = 3 };

// Which of the forms that several ask for at once a building shows. An effect goes before transparency, and that before
// fading. The operations return whether the form has changed.
class SegmentMaterialState {
public:
    SegmentMaterialType Current = SegmentMaterialType::Original;

    bool EnableEffect() { return ++_effectCount, Update(); }
    bool DisableEffect() { return --_effectCount, Update(); }
    bool EnablePostTransparent() { return ++_postTransparentCount, Update(); }
    bool DisablePostTransparent() { return --_postTransparentCount, Update(); }
    bool EnableFade() { return _fade = true, Update(); }
    bool DisableFade() { return _fade = false, Update(); }
    bool Clear() { return _effectCount = _postTransparentCount = 0, DisableFade(); }

    SegmentMaterialType GetMaterialType() const {
        if (_effectCount > 0) return SegmentMaterialType::Effect;
        if (_postTransparentCount > 0) return SegmentMaterialType::PostTransparent;
        return _fade ? SegmentMaterialType::Fade : SegmentMaterialType::Original;
    }

private:
    bool Update() {
        const SegmentMaterialType previous = Current;
        Current = GetMaterialType();
        return Current != previous;
    }

    int _effectCount = 0;
    int _postTransparentCount = 0;
    bool _fade = false;
};

}
