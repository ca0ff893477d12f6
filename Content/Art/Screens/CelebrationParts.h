#pragma once

#include <optional>

#include "Content/Art/Screens/ScreenPart.h"

// What screens are made of that celebrate something.
namespace Nimb::Content::CelebrationParts {

// Covers the screen and takes all taps.
ScreenPart TapScreen(std::string_view component, std::string_view operation, std::string_view argument = {});
// Darkens the world to the blue of an evening.
ScreenPart Night();
// Rays that turn slowly behind what matters.
ScreenPart Shine(Vector2 position, float size, std::string_view color = "#FFE29AFF");
// Paper that flies up once and comes down.
ScreenPart Confetti(Vector2 position, float delay);
// A band with a few large words. Without a key somebody fills them in.
ScreenPart Ribbon(std::string_view name, std::string_view key, Vector2 position, float width);
// As wide as it is high, with a number called "Level".
ScreenPart Medal(float size);
// Says that a tap goes on, over whatever the screen shows.
ScreenPart TapToGoOn(float size = 30);
// The same, unseen until its entrance shows it.
ScreenPart Hint();
ScreenPart Translated(std::string_view name, std::string_view key, std::string_view color, float size);

// A white tile that pops up when its time comes. Its picture and its amount are those of an item. The mark is part of
// it.
ScreenPart ItemTile(std::string_view name, float size, std::optional<ScreenPart> mark = {});
// What a new level of the home brings: the picture is one of several. The path is that of the part.
ScreenPart UnlockPicture(std::string_view path, float size);
// The same as a tile for something new, with its name below.
ScreenPart UnlockTile(std::string_view name, float size);
// Cells that appear one after the other, in a view that moves along.
ScreenPart CellRows(Vector2 position, Vector2 size, std::string_view layout);

// All that the player has received. The component is a UIRewardPopupPresenter.
ScreenPart RewardPopup(std::string_view component);

// The director of a screen with its entrance, and what its signals call.
struct Reaction {
    std::string_view Signal, Target, Operation;
};
ScreenPart& MakeEntrance(ScreenPart& screen, std::string_view timeline, std::initializer_list<Reaction> reactions);

}
