#pragma once
// What this game does once, after all modules have started and before its first screen.

#include "shell/start/AppInitializer.h"

namespace Engine {
class Template;
}

class TavrinInitializer : public GameInitializer {
public:
    static void Describe(Engine::Class<TavrinInitializer>& type);

protected:
    void InitializeGame() override;

private:
    std::shared_ptr<Engine::Template> m_BlackCameraTemplate;
};
