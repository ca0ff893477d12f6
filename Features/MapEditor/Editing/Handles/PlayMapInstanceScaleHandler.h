#pragma once

#include "Features/MapEditor/Editing/Handles/PlayMapInstanceEditHandler.h"

namespace Nimb::Game {

// Pulls a thing larger by one of its sides. The side opposite stays where it is.
class PlayMapInstanceScaleHandler : public PlayMapInstanceEditHandler {
public:
    using PlayMapInstanceEditHandler::PlayMapInstanceEditHandler;

    // All sides grow together.
    bool IsFixedScaleRatio = false;

    bool OnDragStarted(Vector2 position) override;
    void OnDrag(Vector2 from, Vector2 to) override;
    void OnDragCompleted() override;
    void InitInstance() override;

private:
    HandleTemplates Originals() const override;
    float LimitTravel(float travel) const;
    void Grow(float share);
    void Stretch(Vector3 scale);

    // Smaller than the smallest one while the finger is beyond that.
    Vector3 _wanted;
};

}
