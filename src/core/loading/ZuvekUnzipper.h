#pragma once
// Unpacks an archive into a folder beside it, a little in each frame, deletes it and tells.
// Made when it is first asked for; one for the whole run.

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

#include <string>

class ZuvekUnzipper : public Engine::Component {
public:
    static ZuvekUnzipper& Instance();

    // Told the archive's path and the id given with it, after everything was written. Not told after a failure,
    // which is logged; then the archive stays.
    static Engine::Event<const std::string&, const std::string&>& onUnzipComplete();

    // "Pack.zip" goes into the folder "Pack". Hidden folders inside the archive are left out.
    void Unzip(std::string filePath, std::string id);
    static bool IsZipFile(const std::string& filePath);

    void SetBufferSize(int bytes) { m_DataWriteBufferSize = bytes; }
    void SetNumTimesToWriteBeforeYielding(int times) { m_NumTimesToWriteBeforeYielding = times; }

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    Engine::Routine UnzipRoutine(std::string filePath, std::string id);

    int m_DataWriteBufferSize = 4096;
    int m_NumTimesToWriteBeforeYielding = 4;
};
