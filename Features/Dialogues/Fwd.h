#pragma once

#include "Engine/Stories/Fwd.h"
#include "Game/Openers/Fwd.h"
#include "Game/Roaming/Fwd.h"

// People speak: stories are read line by line, by those who stand before the player.
namespace Nimb::Game {

class DialogueContext;
class DialogueFuncRegistry;
class DialoguePlayer;
enum class DialogueFuncType;
struct Command;
struct ITextFeed;

}
