#pragma once
// Marks the place of the cloud storage's buttons in a developers' scene. It has no behaviour.

#include "engine/scene/Component.h"

class CloudStorageDebugButtons : public Engine::Component {};
