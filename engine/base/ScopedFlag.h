#pragma once
// A flag that is set for as long as this lives, whatever is thrown meanwhile. The flag must outlive it.

namespace Engine {

class ScopedFlag {
public:
    explicit ScopedFlag(bool& flag) : m_Flag(flag) { m_Flag = true; }
    ~ScopedFlag() { m_Flag = false; }
    ScopedFlag(const ScopedFlag&) = delete;
    ScopedFlag& operator=(const ScopedFlag&) = delete;

private:
    bool& m_Flag;
};

} // namespace Engine
