// What lies far behind the road: out of focus, more so the faster one drives.
uniform float u_intensity;

vec4 shaded() {
    vec2 reach = u_intensity * vec2(1.5, 0.5) * texel();
    return (color_at(v_uv - reach) + color_at(v_uv + reach)) / 2.0;
}
