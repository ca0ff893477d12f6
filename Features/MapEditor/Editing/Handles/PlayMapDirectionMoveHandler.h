#pragma once

#include "Features/MapEditor/Editing/Handles/PlayMapInstanceEditHandler.h"

namespace Nimb::Game {

// Moves a thing along one of its axes.
class PlayMapDirectionMoveHandler : public PlayMapInstanceEditHandler {
public:
    using PlayMapInstanceEditHandler::PlayMapInstanceEditHandler;

    bool OnDragStarted(Vector2 position) override;
    void OnDrag(Vector2 from, Vector2 to) override;

private:
    HandleTemplates Originals() const override;

    // Goes on beyond the border, so that the finger has to come back before the thing does.
    Vector3 _wanted;
};

}
